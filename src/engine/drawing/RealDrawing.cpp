/*
 * Hands out the current GPU and covers its viewport with one picture, through a program picked by
 * the material's shader.
 */
#include "engine/drawing/RealDrawing.h"

#include "base/Log.h"
#include "engine/looks/Material.h"

Gpu* GpuOrError() {
  static bool told = false;
  const auto gpu = Gpu::Current();
  // The exchange comes last, so that only a real failure uses up the one error line.
  if (!gpu && !std::exchange(told, true)) Log::Error("{}", gpu.error());
  return gpu.value_or(nullptr);
}

void PaintThrough(Gpu& gpu, const std::shared_ptr<const Surface>& from, const Material* material, int pass) {
  static constexpr std::string_view effects[] = {"Screen", "Bloom", "Blur", "Fog", "Film"};
  static const PropertyId mainTexture = "_MainTex";
  const Shader* shader = material ? material->Shader().get() : nullptr;
  const auto isOf = [&](std::string_view file) { return shader->program.starts_with(file); };
  // A shader that is made for things in the world leaves the picture as it is.
  const std::string words =
      shader && std::ranges::any_of(effects, isOf) ? fmt::format("{} PASS_{}", shader->program, pass) : "Screen";
  const GpuProgram* program = gpu.Program(words, "Screen");
  if (!program) return;
  ShaderValues own;
  own.SetTexture(mainTexture, from);
  program->Use(gpu, std::array<const ShaderValues*, 4>{&own, material, &TheShaderGlobals(),
                                                       shader ? &shader->defaults : nullptr});
  gpu.Cover({});
}
