#pragma once
#include "engine/looks/CommandBuffer.h"
#include "render/cameras/attachers/SimplifyCamera.h"

struct GrabCameraArgs {
  bool freeMemoryWhenUnAttach = false, useSimpleShader = false;
  Vec2 resolution{};
  CameraEvent bindingEvent = CameraEvent::AfterOpaque;
  Handle<Camera> bindingCamera{};
};

// Copies what a camera has drawn of the opaque things into a texture of its own.
class GrabCamera {
 public:
  explicit GrabCamera(const GrabCameraArgs& args);
  GrabCamera(const GrabCamera&) = delete;
  ~GrabCamera() { ReleaseCamera(); }

  void UpadateResoulution(Vec2 resolution);
  void UpdateGrabTexture();  // the camera copies from now on
  void UnAttachCommandBuffer();
  void ReleaseCamera();
  Camera* BindingCamera() const { return m_args.bindingCamera; }

  std::shared_ptr<::RenderTexture> RenderTexture;

 private:
  GrabCameraArgs m_args;
  std::shared_ptr<CommandBuffer> m_cb = std::make_shared<CommandBuffer>("GrabCamera");
};

// The same without a copy: it draws once more what the water needs the depth of.
class GrabCameraNoBlit {
 public:
  explicit GrabCameraNoBlit(const GrabCameraArgs& args);
  void UpdateGrabTexture(const Camera& current);
  void UpadateResoulution(Vec2 resolution);

  SimplifyCamera m_RenderCamera;
};
