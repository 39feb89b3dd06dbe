/*
 * Makes an effect's material when the first picture arrives and keeps it until disabling; also
 * runs pictures through chains of scaled blits.
 */
#include "render/post_effects/ImageEffect.h"

#include "render/tools/ShaderLoadHelper.h"

void ImageEffect::OnImageDone(RenderTexture* from, RenderTexture* to) {
  if (!from || !to) return;
  if (!m_Material) {
    const auto used = *shader ? *shader : ShaderLoadHelper::FindOrBuiltIn(ownShader);
    if (!used) Log::Error("shader missing!");
    // Disabling drops the material, so enabling the effect again repeats the search for a shader.
    if (!used || !used->IsSupported()) return Blit(*from, *to), SetEnabled(false);
    m_Material = std::make_shared<Material>(used);
  }
  Draw(*from, *to, *m_Material);
}

BlitChain::BlitChain(const RenderTexture& from, int width, int height, const Material* material, int pass)
    : picture(RenderTexture::Temporary(std::clamp(width, 1, 4096), std::clamp(height, 1, 4096), from.format)) {
  Blit(from, *picture, material, pass);
}

// The new picture is drawn from the old one before it replaces it. The clamp in the constructor
// stops repeated halving at 1 pixel.
BlitChain& BlitChain::Repeat(int times, float factor, const Material& material, int pass) {
  for (int i = 0; i < times; ++i) {
    *this = {*picture, int(float(picture->width) * factor), int(float(picture->height) * factor), &material, pass};
  }
  return *this;
}
