/*
 * Gives effects the shared steps for drawing a list of renderers through a second camera into a
 * texture. A derived class creates the attachment with Attach and, on each update, calls
 * RenderAsSeenBy with the camera and the list.
 */
#pragma once
#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "render/cameras/attachers/BaseCameraAttacher.h"
#include "render/cameras/attachers/SimplifyCamera.h"
#include "render/pipeline/RendererVisibility.h"

// A 1920 by 1080 screen at a ratio of 0.5 gives 960 by 540.
inline Vec2 PartOfScreen(float ratio) { return Vec2{float(TheScreen().width), float(TheScreen().height)} * ratio; }

// An effect that draws chosen renderers aside for every camera that is switched on and looks at it.
class SimplifyCameraAttacher : public BaseCameraAttacher<SimplifyCamera> {
 public:
  static void RenderAsSeenBy(const Camera& cam, SimplifyCamera& attach, std::shared_ptr<RendererList> renderers) {
    // The pose and the list have to be set before Render, or the picture would show those of an
    // earlier call.
    attach.UpdateCameraTransform(cam.node.Position(), cam.node.Forward(), cam.node.Up(), cam.node.Right());
    attach.UpdateTargetRenderers(std::move(renderers));
    attach.Render();
  }

 protected:
  std::shared_ptr<SimplifyCamera> Attach(Camera& cam, std::string_view purpose, SimplifyCameraInitArgs args,
                                         CameraEvent event = CameraEvent::BeforeOpaque) const {
    // The wrap mode and name are set here last, so values the caller put in args for them are
    // lost.
    args.wrapMode = RenderTexture::Wrap::Clamp;
    args.Name = node.Name() + std::string(purpose);
    auto attach = std::make_shared<SimplifyCamera>(&cam, event);
    attach->Init(std::move(args));
    return attach;
  }
  void UnAttachAll() {
    // Detaches the command buffers but keeps the pairs in the map.
    for (const auto& [cam, attach] : m_attachCamPairs) attach->UnAttachCommandBuffer();
  }
  // An attachment goes as soon as its camera is no longer active.
  bool CheckRemoveAttackment(Camera& cam, SimplifyCamera&) override { return !cam.IsActive(); }
  void OnRemoveAttachmentFromCamera(Camera*, SimplifyCamera& attach) override { attach.ReleaseCamera(); }
};
