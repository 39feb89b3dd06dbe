#pragma once
#include "engine/looks/Blit.h"
#include "engine/looks/Material.h"
#include "engine/looks/RenderTexture.h"
#include "engine/templates/Ui.h"

// Draws its camera's finished picture through one material. Without a shader that works here, the picture stays.
class ImageEffect : public Component {
 public:
  Setting<std::shared_ptr<Shader>> shader;  // else the client's own
  void OnImageDone(RenderTexture* from, RenderTexture* to) override;
  void OnDisable() override { m_Material = nullptr; }

 protected:
  ImageEffect(const char* shaderSetting, const char* ownShader) : shader(this, shaderSetting), ownShader(ownShader) {}
  virtual void Draw(RenderTexture& from, RenderTexture& to, Material& material) = 0;

 private:
  const char* ownShader;
  std::shared_ptr<Material> m_Material;
};

// A picture on its way through passes, each into a borrowed texture of half or twice the size.
class BlitChain {
 public:
  BlitChain(const RenderTexture& from, int width, int height, const Material* material, int pass);
  BlitChain& Halve(int times, const Material& material, int pass) { return Repeat(times, 0.5f, material, pass); }
  BlitChain& Double(int times, const Material& material, int pass) { return Repeat(times, 2, material, pass); }
  std::shared_ptr<RenderTexture> picture;

 private:
  BlitChain& Repeat(int times, float factor, const Material& material, int pass);
};
