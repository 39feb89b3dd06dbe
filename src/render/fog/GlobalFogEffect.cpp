/*
 * Draws fog over the camera's picture in a single pass and keeps it open around the ship.
 * `OnEnable` makes the camera supply depth, `OnFrame` asks the fog-of-war manager to clear a
 * circle, and `Draw` hands the shader the view rays, the settings and the manager's texture. The
 * manager is all that links clearing to drawing, and both go on without it.
 */
#include "engine/cameras/Camera.h"
#include "engine/looks/Texture.h"
#include "engine/templates/Class.h"
#include "render/fog/FoWTextureManager.h"
#include "render/post_effects/ImageEffect.h"

namespace {
// Lays the fog of war over its camera's picture, and clears it around a ship.
class GlobalFogEffect : public ImageEffect {
 public:
  GlobalFogEffect() : ImageEffect("fogShader", "Hidden/GlobalFog") {}
  void OnEnable() override { camera->SetDepthTexture(Camera::DepthTexture::Depth); }
  void OnFrame() override {
    if (auto* fog = FoWTextureManager::Instance(); fog && Ship) fog->SetFogOfWarAlpha(Ship->Position(), WoFRadius, 0);
  }

 private:
  static Vec4 Widened(Vec3 value) { return {value.x, value.y, value.z, 0}; }

  // To the corners of a plane one unit ahead, from the bottom left on.
  Mat4 FrustumRays() const {
    // Half the height of that plane. At a field of view of 60 degrees it is tan(30°), about 0.577,
    // and at an aspect of 2 half the width is about 1.155.
    const float half = std::tan(ToRadians(camera->Fov()) / 2);
    const Vec3 ahead = node.Forward(), right = node.Right() * half * camera->Aspect(), up = node.Up() * half;
    // The rays are left unnormalized on purpose: each reaches exactly one unit along the view
    // direction, so a ray times a depth measured along that direction ends on the plane at that
    // depth.
    return Mat4::Rows(Widened(ahead - up - right), Widened(ahead - up + right), Widened(ahead + up + right),
                      Widened(ahead + up - right));
  }

  void Draw(RenderTexture& from, RenderTexture& to, Material& material) override {
    material.SetMatrix("_FrustumCornersRay", FrustumRays());
    material.SetTexture("_NoiseTex", *noiseTexture);
    material.SetNumber("_FogXSpeed", fogXSpeed);
    material.SetNumber("_FogYSpeed", fogYSpeed);
    material.SetNumber("_NoiseAmount", noiseAmount);
    material.SetNumber("_FogDensity", fogDensity);
    material.SetColor("_FogColor", fogColor);
    material.SetNumber("_FogRadius", fogRadius);
    material.SetVector("_CameraPos", Widened(node.Position()));
    // Without a manager the picture is still drawn, and these four keep what the material held
    // before.
    if (const auto* fog = FoWTextureManager::Instance()) {
      material.SetVector("_FogOfWarSize", Widened(fog->fogOfWarSize));
      material.SetVector("_FogOfWarCenter", Widened(fog->fogOfWarCenter));
      material.SetVector("_ObjPos", Widened(node.Position()));
      material.SetTexture("_FogOfWar", fog->fogOfWarTexture);
    }
    Blit(from, to, &material);
  }

  Needs<Camera> camera{this};
  Maybe<Node> Ship{this, "Ship"};
  Setting<std::shared_ptr<Surface>> noiseTexture{this, "noiseTexture"};
  Setting<float> fogXSpeed{this, "fogXSpeed", 0.1f}, fogYSpeed{this, "fogYSpeed", 0.1f};
  Setting<float> noiseAmount{this, "noiseAmount", 1.f}, fogDensity{this, "fogDensity", 1.f};
  Setting<float> fogRadius{this, "fogRadius", 2.f}, WoFRadius{this, "WoFRadius", 10.f};
  Setting<Color> fogColor{this, "fogColor", Color::white};
};
Class<GlobalFogEffect> globalFogEffectEntry{"GlobalFogEffect"};
}
