#pragma once
#include "base/Result.h"
#include "engine/looks/ShaderValues.h"

class Gpu;

// A compiled file of content/builtin/Shaders/. Its uniforms are filled by their names:
//   float, vec2 to vec4, mat4, sampler2D   the property (a picture that is not set is white)
//   vec4 X_ST, bool X_Set                  scale and offset of the picture X, and whether there is one
//   any other bool                         the keyword
class GpuProgram {
 public:
  static constexpr int ShadowUnit = 15;

  // "Blur GAUSS": the file, then what is defined for it.
  static Result<std::unique_ptr<GpuProgram>> Compile(std::string_view words);
  static Result<std::unique_ptr<GpuProgram>> Compile(std::string_view words, std::string_view source);
  GpuProgram(const GpuProgram&) = delete;
  ~GpuProgram();

  void Use(Gpu& gpu, std::span<const ShaderValues* const> values) const;  // the first that has a value gives it
  void SetPose(std::span<const Mat4> bones, bool takesShadows) const;

 private:
  struct Uniform {
    enum class Kind { Numbers, Matrix, Picture, Placing, HasPicture, Keyword };
    Kind kind;
    PropertyId id;
    int location;
    int count = 0;  // of its numbers; of a picture its unit
  };

  GpuProgram();
  void FindUniforms();

  unsigned name;
  int bonesAt = -1, takesShadowsAt = -1;
  bool readsNoise = false;
  std::vector<Uniform> uniforms;
};
