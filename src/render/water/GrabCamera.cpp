#include "render/water/GrabCamera.h"

#include "render/water/DepthNeededObject.h"

static void Resize(RenderTexture& texture, Vec2 resolution) {
  const int width = static_cast<int>(resolution.x), height = static_cast<int>(resolution.y);
  if (width != texture.width || height != texture.height) texture.Make(width, height);
}

GrabCamera::GrabCamera(const GrabCameraArgs& args)
    : RenderTexture(std::make_shared<::RenderTexture>(int(args.resolution.x), int(args.resolution.y))), m_args(args) {
  RenderTexture->name = "GrabCameraRT";
}

void GrabCamera::UpadateResoulution(Vec2 resolution) {
  m_args.resolution = resolution;
  if (RenderTexture) Resize(*RenderTexture, resolution);
}

void GrabCamera::UpdateGrabTexture() {
  if (!m_args.bindingCamera) return;
  Detach(*m_args.bindingCamera, m_args.bindingEvent, m_cb);
  m_cb->Clear();
  m_cb->Blit({}, RenderTexture);
  Attach(*m_args.bindingCamera, m_args.bindingEvent, m_cb);
}

void GrabCamera::UnAttachCommandBuffer() {
  if (!m_args.bindingCamera) return;
  Detach(*m_args.bindingCamera, m_args.bindingEvent, m_cb);
  if (m_args.freeMemoryWhenUnAttach) RenderTexture->Release();
}

void GrabCamera::ReleaseCamera() {
  UnAttachCommandBuffer();
  m_args.bindingCamera = nullptr;
  RenderTexture = nullptr;
}

GrabCameraNoBlit::GrabCameraNoBlit(const GrabCameraArgs& args)
    : m_RenderCamera(args.bindingCamera, CameraEvent::BeforeOpaque) {
  m_RenderCamera.Init({.resolution = args.resolution,
                       .clearColor = Color::white,
                       .wrapMode = RenderTexture::Wrap::Clamp,
                       .useSimpleShader = args.useSimpleShader,
                       .onlyRenderVisable = true,
                       .Name = "NoblitCamera"});
}

void GrabCameraNoBlit::UpdateGrabTexture(const Camera& current) {
  const DepthNeededObject* shared = CameraDepthNeededObject::GlobalDepthRenderer();
  if (!shared || shared->DepthObjs->empty()) return;
  SimplifyCameraAttacher::RenderAsSeenBy(current, m_RenderCamera, shared->DepthObjs);
}

void GrabCameraNoBlit::UpadateResoulution(Vec2 resolution) {
  if (m_RenderCamera.RenderTexture) Resize(*m_RenderCamera.RenderTexture, resolution);
}
