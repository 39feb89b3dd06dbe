#pragma once
#include "engine/gpu/Gpu.h"
#include "engine/looks/Renderer.h"
#include "engine/looks/Sheet.h"

// Draws single renderers onto what the GPU aims at, as one view sees them.
class RendererPainter {
 public:
  // The material's, or the renderer's plain one where that says nothing.
  static const Shader& ShaderOf(const Renderer& renderer, const Material* material);
  static const Shader& Named(std::string_view name);

  RendererPainter(Gpu& gpu, ViewValues values, const Mat4& view, const Mat4& projection);

  void Paint(const Renderer& renderer, const Material* material, const Shader& shader, int part);
  void PaintShadow(const Renderer& renderer);

 private:
  using Values = std::array<const ShaderValues*, 5>;

  void PaintSheet(const Renderer& renderer, const Shader& shader, Values values);
  const Mesh* Posed(const Renderer& renderer);  // fills `pose`; none for those without a mesh
  const GpuProgram* ProgramFor(std::string_view name, Shader::Blend blend = Shader::Blend::Opaque);
  DrawState StateFor(const Shader& shader) const;

  Gpu& gpu;
  bool viewMirrors, poseMirrors = false;
  std::vector<Mat4> pose;
  Sheet sheet;
  std::string words;
};
