/*
 * Collects the light, air and shadow values that a camera's shaders are given. The constructor
 * begins with values that suit figures on a page; for a camera that shows the world it then
 * replaces them with those of the scene and draws the shadow map. PaintShadows takes the sun's
 * direction from the values, so that must be set before it runs.
 */
#include "engine/drawing/Lighting.h"

#include "engine/cameras/Camera.h"
#include "engine/cameras/Frustum.h"
#include "engine/device/Screen.h"
#include "engine/drawing/RendererPainter.h"
#include "engine/looks/Light.h"
#include "engine/looks/Surroundings.h"

namespace {
constexpr Color ownLight{1, 0.96f, 0.9f};
constexpr Vec3 toOwnLight{-0.4f, 0.55f, -0.75f};  // as the camera sees it
constexpr float shadowDepth = 150;                // how far towards the sun things still cast one

// One with shadows comes before the others.
const Light* SunFor(const Camera& camera, bool showsWorld) {
  const Light* found = nullptr;
  for (const Light* light : Light::All()) {
    if (light->GetKind() != Light::Kind::Sun || !(light->Mask() & camera.Mask())) continue;
    // A mask of -1 has every bit set. Such a light is meant for the world at large, so a page
    // ignores it.
    if (!showsWorld && light->Mask() == -1) continue;
    if (light->Shadows() != Renderer::Shadows::Off) return light;
    // The first sun without shadows is kept in case no other has them.
    if (!found) found = light;
  }
  return found;
}

bool ThrowsShadow(const Renderer& renderer) {
  if (!renderer.IsShown() || renderer.CastsShadows() == Renderer::Shadows::Off) return false;
  const Shader& shader = RendererPainter::ShaderOf(renderer, renderer.SharedMaterial().get());
  // Things one looks through cast a shadow only if their shader writes depth.
  return shader.queue <= Shader::LastOpaqueQueue || shader.writesDepth;
}
}

Lighting::Lighting(Gpu& gpu, const Camera& camera, bool showsWorld) {
  const Light* sun = SunFor(camera, showsWorld);
  // A sun shines along its forward direction, so the way to it is the reverse. The own light is
  // fixed to the camera and turns with it.
  const Vec3 toSun = sun ? -sun->node.Forward() : camera.node.DirectionToWorld(Normalize(toOwnLight));
  values.toSun = {toSun.x, toSun.y, toSun.z, 0};
  values.sun = sun ? sun->Color() * sun->Intensity() : ownLight;
  values.forward.w = camera.Far();
  // These are the defaults of a fresh Surroundings, not those of the scene, which TakeSurroundings
  // puts in their place.
  values.ambient = Surroundings().ambient;
  values.groundAmbient = Surroundings().groundAmbient;
  const ShaderValues& clearSky = RendererPainter::Named("Sky").defaults;
  const ShaderValues& sky = showsWorld && TheSurroundings().sky ? *TheSurroundings().sky : clearSky;
  values.zenith = sky.Color("_Zenith"), values.haze = sky.Color("_Haze"), values.horizon = sky.Color("_Horizon");
  if (showsWorld) TakeSurroundings();
  if (showsWorld && sun && sun->Shadows() != Renderer::Shadows::Off) PaintShadows(gpu, camera);
  // Set even when there is none, so that the map of an earlier camera does not stay in use.
  gpu.SetShadowMap(shadowMap.get());
}

void Lighting::TakeSurroundings() {
  const Surroundings& around = TheSurroundings();
  values.ambient = around.ambient * around.ambientIntensity;
  values.groundAmbient = around.groundAmbient * around.ambientIntensity;
  values.fogColor = around.fog.color;
  if (!around.sky) values.horizon = around.fog.color;
  // 0 means no fog; the kinds are moved up by one so that the first is not taken for that.
  const float kind = around.fog.on ? 1.f + std::to_underlying(around.fog.kind) : 0;
  values.fog = {around.fog.start, around.fog.end, around.fog.density, kind};
}

void Lighting::PaintShadows(Gpu& gpu, const Camera& camera) {
  const Quality& quality = TheQuality();
  if (quality.shadows == Quality::Shadows::None || !(quality.shadowDistance > 0)) return;
  const int size = quality.shadowResolution <= 0                      ? 1024
                   : quality.shadowResolution < 3 || gpu.IsSoftware() ? 2048
                                                                      : 4096;
  // A shadow distance of 50 gives a radius of 80, and a map of 2048 then has texels of 160 / 2048,
  // about 0.078 units.
  const float radius = quality.shadowDistance * 1.6f, texel = 2 * radius / size;
  const Quat back = LookRotation(-values.toSun.XYZ(), Vec3::up).Inverse();
  // The middle lies ahead of the camera, 68 units for a radius of 80, so little of the map is
  // spent behind it. It is turned into the sun's axes, since the rounding below must follow the
  // rows of the map.
  Vec3 middle = back * (camera.node.Position() + camera.node.Forward() * radius * 0.85f);
  // In steps of whole texels, or edges would crawl as the camera moves.
  middle = {std::round(middle.x / texel) * texel, std::round(middle.y / texel) * texel, middle.z};
  const Mat4 view = Mat4::Scale({1, 1, -1}) * Mat4::Pose(-middle, back, Vec3::one);
  // The near side reaches further towards the sun by `shadowDepth`, so things outside the lit
  // region can still throw shadows into it.
  const Mat4 projection = Mat4::Ortho(-radius, radius, -radius, radius, -radius - shadowDepth, 2 * radius);

  shadowMap = RenderTexture::Temporary(size, size, RenderTexture::Format::Depth);
  gpu.Aim(*shadowMap);
  gpu.Clear(true, {});
  RendererPainter painter(gpu, values, view, projection);
  const Frustum lit(projection * view);
  for (const Renderer* renderer : Renderer::All()) {
    if (camera.Sees(renderer->node.Layer()) && ThrowsShadow(*renderer) && lit.Meets(renderer->Reach())) {
      painter.PaintShadow(*renderer);
    }
  }
  // Halving and then adding a half takes the projection's -1 to 1 into the 0 to 1 of a texture.
  values.toShadow = Mat4::Pose(Vec3::one / 2, Quat::identity, Vec3::one / 2) * projection * view;
  values.toSun.w = texel;
}
