/*
 * Turns a shader file and the text of Common into a linked program, sorts its uniforms once by
 * name and type, and fills them again at each use. `Compile` builds both stages and then calls
 * `FindUniforms`, which fixes the texture units and lists what `Use` must set. `Use` walks that
 * list and looks up each value in the given sets. `SetPose` writes into whatever program is
 * current, so it has to come after `Use` of the same program.
 */
#include "engine/gpu/GpuProgram.h"

#include <GLES3/gl3.h>

#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"
#include "engine/gpu/Gpu.h"

namespace {
// Materials get units 12 down to 0, so at most thirteen pictures have a unit of their own. 14 is
// left for uploads and 15 is `ShadowUnit`.
constexpr int noiseUnit = 13;  // those of materials count down from here

Result<std::string> ProgramFile(std::string_view name) {
  const auto file = BuiltIn<TextAsset>(fmt::format("Shaders/{}", name));
  if (!file) return Failure("{}.glsl is missing", name);
  return file->bytes;
}

// The log is cut at 1024 bytes. Without a line break `find` answers npos, and the whole text is
// taken.
std::string FirstLineOf(GLuint name, decltype(glGetShaderInfoLog)* read) {
  std::array<char, 1024> log{};
  read(name, log.size(), nullptr, log.data());
  const std::string_view all = log.data();
  return std::string(all.substr(0, all.find('\n')));
}

Result<> AddStage(GLuint program, GLenum stage, const std::string& text) {
  const GLuint shader = glCreateShader(stage);
  const char* start = text.c_str();
  glShaderSource(shader, 1, &start, nullptr);
  glCompileShader(shader);
  glAttachShader(program, shader);
  // While it is attached the shader is only marked for deletion, so its status and log can still
  // be read below, and it goes when the program goes.
  glDeleteShader(shader);  // with the program
  GLint compiled = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
  if (!compiled) return std::unexpected(FirstLineOf(shader, glGetShaderInfoLog));
  return {};
}

template <class T>
const T* FirstOf(std::span<const ShaderValues* const> all, PropertyId id) {
  // The first set that knows the property decides, even if it holds another type: `get_if` then
  // gives null and later sets are not asked. Sets may be null.
  for (const ShaderValues* values : all) {
    if (const auto* value = values ? values->Find(id) : nullptr) return std::get_if<T>(value);
  }
  return nullptr;
}

void SetNumbers(int location, int count, std::span<const ShaderValues* const> values, PropertyId id) {
  static constexpr decltype(glUniform1fv)* setters[] = {glUniform1fv, glUniform2fv, glUniform3fv, glUniform4fv};
  // Only a single float looks for a float first and then takes the x of a vector. For two to four
  // numbers a property that is stored as a float counts as not set, which gives zeros.
  const float* number = count == 1 ? FirstOf<float>(values, id) : nullptr;
  const Vec4* vector = number ? nullptr : FirstOf<Vec4>(values, id);
  // Each setter reads just the first `count` floats from x onward, so one Vec4 serves all four
  // lengths.
  setters[count - 1](location, 1, number ? number : vector ? &vector->x : &Vec4::zero.x);
}
}

GpuProgram::GpuProgram() : name(glCreateProgram()) {}
GpuProgram::~GpuProgram() { glDeleteProgram(name); }

Result<std::unique_ptr<GpuProgram>> GpuProgram::Compile(std::string_view words) {
  const auto source = ProgramFile(words.substr(0, words.find(' ')));
  if (!source) return std::unexpected(source.error());
  return Compile(words, *source);
}

Result<std::unique_ptr<GpuProgram>> GpuProgram::Compile(std::string_view words, std::string_view source) {
  const auto common = ProgramFile("Common");
  if (!common) return std::unexpected(common.error());
  std::string defined;
  // The first word is the file. "Blur GAUSS" gives the one line "#define GAUSS", and "Blur" alone
  // gives none.
  for (const auto word : words | std::views::split(' ') | std::views::drop(1)) {
    defined += fmt::format("#define {}\n", std::string_view(word.begin(), word.end()));
  }
  // The constructor is private, so make_unique could not reach it. From here on each early return
  // also deletes the GL program.
  std::unique_ptr<GpuProgram> program(new GpuProgram);
  for (const auto& [stage, word] :
       {std::pair<GLenum, const char*>(GL_VERTEX_SHADER, "VERTEX"), {GL_FRAGMENT_SHADER, "PIXEL"}}) {
    // `#version` has to be the very first line. The `#line` directives start the count anew, so an
    // error in Common is reported as source 1 and one in the file itself as source 0, each with
    // its own line number.
    const auto text =
        fmt::format("#version 300 es\n#define {}\n{}#line 1 1\n{}\n#line 1 0\n{}", word, defined, *common, source);
    if (const auto added = AddStage(program->name, stage, text); !added) return std::unexpected(added.error());
  }
  glLinkProgram(program->name);
  GLint linked = 0;
  glGetProgramiv(program->name, GL_LINK_STATUS, &linked);
  if (!linked) return std::unexpected(FirstLineOf(program->name, glGetProgramInfoLog));
  program->FindUniforms();
  return program;
}

void GpuProgram::FindUniforms() {
  using enum Uniform::Kind;
  constexpr std::array<GLenum, 4> vectors{GL_FLOAT, GL_FLOAT_VEC2, GL_FLOAT_VEC3, GL_FLOAT_VEC4};
  constexpr std::array<GLint, Gpu::QuadUnits> quadUnits{0, 1, 2, 3, 4, 5, 6, 7};
  // glUniform calls write into the current program. The units given to samplers below stay with
  // the program, so `Use` need not set them again.
  glUseProgram(name);
  GLint count = 0, nextUnit = noiseUnit - 1;
  glGetProgramiv(name, GL_ACTIVE_UNIFORMS, &count);
  for (GLint index = 0; index < count; ++index) {
    std::array<char, 128> buffer{};
    GLint size = 0;
    GLenum type = 0;
    glGetActiveUniform(name, index, buffer.size(), nullptr, &size, &type, buffer.data());
    // The stem is what stands before the last underscore: "_MainTex_ST" gives "_MainTex", the
    // property that holds the picture. A name without an underscore stays whole.
    const std::string_view called = buffer.data(), stem = called.substr(0, called.rfind('_'));
    const GLint at = glGetUniformLocation(name, buffer.data());
    // Members of a uniform block are listed as active too, but have no location.
    if (at < 0) continue;  // of the view
    if (called == "bones[0]") {
      bonesAt = at;
    } else if (called == "takesShadows") {
      takesShadowsAt = at;
    } else if (called == "pictures[0]") {
      glUniform1iv(at, std::min<GLint>(size, quadUnits.size()), quadUnits.data());
    } else if (called == "shadowMap" || called == "noiseMap") {
      // Or-ed, so that a `shadowMap` that is listed after `noiseMap` does not clear it.
      readsNoise |= called == "noiseMap";
      glUniform1i(at, called == "noiseMap" ? noiseUnit : ShadowUnit);
    } else if (type == GL_SAMPLER_2D && nextUnit >= 0) {
      glUniform1i(at, nextUnit);
      // `count` holds the unit here: the first picture takes 12, the next 11.
      uniforms.push_back({Picture, called, at, nextUnit--});
    } else if (type == GL_BOOL) {
      uniforms.push_back(called.ends_with("_Set") ? Uniform{HasPicture, stem, at} : Uniform{Keyword, called, at});
    } else if (type == GL_FLOAT_MAT4) {
      uniforms.push_back({Matrix, called, at});
    } else if (called.ends_with("_ST")) {
      // Has to be asked before the vectors, since a vec4 of this name would otherwise be filled as
      // plain numbers.
      uniforms.push_back({Placing, stem, at});
    } else if (const auto found = std::ranges::find(vectors, type); found != vectors.end()) {
      // The place in `vectors` gives the length: GL_FLOAT_VEC3 is at index 2, so 3 numbers.
      uniforms.push_back({Numbers, called, at, static_cast<int>(found - vectors.begin()) + 1});
    }
  }
}

void GpuProgram::Use(Gpu& gpu, std::span<const ShaderValues* const> values) const {
  static const ShaderValues::Place nowhere;
  glUseProgram(name);
  if (readsNoise) gpu.Bind(noiseUnit, gpu.Noise());
  // Every listed uniform is written each time, if need be with a default, because a program keeps
  // its values and would else show those of the last material.
  for (const auto& [kind, id, at, count] : uniforms) {
    const auto place = [&]() -> const ShaderValues::Place& {
      const auto* found = FirstOf<ShaderValues::Place>(values, id);
      return found ? *found : nowhere;
    };
    // A keyword is on if any of the sets has it, unlike a property, where the first set that has
    // it wins.
    const auto isOn = [&](const ShaderValues* some) { return some && some->HasKeyword(id.Name()); };
    switch (kind) {
      case Uniform::Kind::Numbers: SetNumbers(at, count, values, id); break;
      case Uniform::Kind::Matrix: {
        const Mat4* matrix = FirstOf<Mat4>(values, id);
        glUniformMatrix4fv(at, 1, GL_FALSE, &(matrix ? *matrix : Mat4::identity).columns[0].x);
        break;
      }
      case Uniform::Kind::Picture: gpu.Bind(count, place().texture); break;
      case Uniform::Kind::Placing: {
        const auto& [texture, scale, offset] = place();
        glUniform4f(at, scale.x, scale.y, offset.x, offset.y);
        break;
      }
      case Uniform::Kind::HasPicture: glUniform1i(at, IsRealPicture(place().texture.get())); break;
      case Uniform::Kind::Keyword: glUniform1i(at, std::ranges::any_of(values, isOn)); break;
    }
  }
}

// Needs at least one matrix, since the address of the first is taken. A program without bones has
// location -1, which GL ignores.
void GpuProgram::SetPose(std::span<const Mat4> bones, bool takesShadows) const {
  glUniformMatrix4fv(bonesAt, static_cast<GLsizei>(bones.size()), GL_FALSE, &bones[0].columns[0].x);
  if (takesShadowsAt >= 0) glUniform1i(takesShadowsAt, takesShadows);
}
