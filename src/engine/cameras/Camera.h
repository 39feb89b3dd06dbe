#pragma once
#include "base/maths/Maths.h"
#include "engine/looks/RenderTexture.h"
#include "engine/templates/Ui.h"

class Shader;

// Sees the world from its node, along +z. Points on the screen count from the bottom left; their z is the distance
// along the camera's forward direction.
class Camera : public Component {
 public:
  enum class Clear { Skybox, Color, Depth, Nothing };
  enum class DepthTexture { None, Depth, DepthNormals };  // what effects may read besides the picture

  float Depth() const { return depth; }  // cameras are drawn from low to high
  void SetDepth(float value) { depth = value; }
  int Mask() const { return mask; }  // a bit for each layer that it sees
  void SetMask(int value) { mask = value; }
  bool Sees(int layer) const { return mask >> (layer & 31) & 1; }
  Clear GetClear() const { return clear; }
  void SetClear(Clear value) { clear = value; }
  ::Color Color() const { return color; }
  void SetColor(const ::Color& value) { color = value; }
  bool Occlusion() const { return occlusion; }
  void SetOcclusion(bool value) { occlusion = value; }

  DepthTexture GetDepthTexture() const { return depthTexture; }
  void SetDepthTexture(DepthTexture value) { depthTexture = value; }

  bool Hdr() const { return hdr; }  // its image effects get colours beyond white
  void SetHdr(bool value) { hdr = value; }
  std::shared_ptr<Shader> replacementShader;  // if any, draws all that the camera sees

  float Fov() const { return fov; }  // from the lower to the upper edge
  void SetFov(float value) { fov = value; }
  bool Ortho() const { return ortho; }
  void SetOrtho(bool value) { ortho = value; }
  float OrthoSize() const { return orthoSize; }  // half the height
  void SetOrthoSize(float value) { orthoSize = value; }
  float Near() const { return near; }
  void SetNear(float value) { near = value; }
  float Far() const { return far; }
  void SetFar(float value) { far = value; }
  float Aspect() const;  // follows the picture until it is set
  void SetAspect(float value) { aspect = value; }

  const Area& Viewport() const { return viewport; }  // its part of the picture, 0 to 1
  void SetViewport(const Area& value) { viewport = value; }
  const std::shared_ptr<RenderTexture>& Target() const { return target; }  // none: the screen
  void SetTarget(std::shared_ptr<RenderTexture> value) { target = std::move(value); }
  Area PixelArea() const;

  // The view looks down -z. Both follow the values above until they are set.
  Mat4 View() const;
  void SetView(const Mat4& value) { view = value; }
  Mat4 Projection() const;
  void SetProjection(const Mat4& value) { projection = value; }

  Vec3 WorldToViewport(const Vec3& point) const;
  Vec3 ViewportToWorld(const Vec3& point) const;
  Vec3 WorldToScreen(const Vec3& point) const { return ToScreen(WorldToViewport(point)); }
  Vec3 ScreenToWorld(const Vec3& point) const { return ViewportToWorld(ToViewport(point)); }
  Ray ScreenToRay(Vec2 point) const;  // begins on the near plane

  // One picture now: its node hears OnBeforeCull, what it sees OnDrawnBy, its node OnImageDone and OnAfterRender.
  // Without a window it is only drawn if somebody comes to look at the camera's target.
  void Render();

  void OnEnable() override;
  void OnDisable() override;

 private:
  Vec3 ToScreen(const Vec3& point) const;
  Vec3 ToViewport(const Vec3& point) const;

  Setting<float> depth{this, "depth"};
  Setting<int> mask{this, "mask", -1};
  Setting<Clear> clear{this, "clear"};
  Setting<::Color> color{this, "color", ::Color{0.19f, 0.3f, 0.47f, 0}};
  Setting<bool> occlusion{this, "occlusion", true};
  Setting<DepthTexture> depthTexture{this, "depthTexture"};
  Setting<bool> hdr{this, "hdr"};
  Setting<float> fov{this, "fov", 60.f};
  Setting<bool> ortho{this, "ortho"};
  Setting<float> orthoSize{this, "orthoSize", 5.f};
  Setting<float> near{this, "near", 0.3f};
  Setting<float> far{this, "far", 1000.f};
  Setting<Area> viewport{this, "viewport", Area{0, 0, 1, 1}};
  std::optional<float> aspect;
  std::optional<Mat4> view, projection;
  std::shared_ptr<RenderTexture> target;
};
extern template ClassInfo& ClassInfo::Of<Camera>();

const std::vector<Camera*>& Cameras();  // all active and enabled ones, in the order in which they became so
void RenderCameras();                   // all of them, from low to high depth
Camera* MainCamera();                   // the first of them tagged "MainCamera", or none
