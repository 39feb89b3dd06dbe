/*
 * Draws the things that stand in water into depth pictures for the water materials, in two ways. A
 * DepthNeededObject normally draws its own list through its own attachments.
 * CameraDepthNeededObject waters instead share one global DepthNeededObject: each registers a
 * callback there and passes on the cameras that draw it, the first callback of a frame renders,
 * and each sets the picture on its own material. Depths holds what they share: the list of
 * objects, the global one and the frame last drawn.
 */
#include "render/water/DepthNeededObject.h"

#include "base/Clock.h"
#include "data/common/DeviceMemory.h"
#include "engine/templates/Class.h"
#include "framework/events/EventManager.h"
#include "render/water/WaterSurface.h"
#include "startup/Events.h"

static Class<DepthNeededObject> depthNeededObjectEntry{"DepthNeededObject"};
static Class<CameraDepthNeededObject> cameraDepthNeededObjectEntry{"CameraDepthNeededObject"};

namespace {
struct Depths {
  std::vector<Handle<DepthNeededObject>> sceneAllDepthNeededObjecList;
  Handle<DepthNeededObject> g_RenderDepthObject;
  int64_t updatedFrame = -1;
};

// Removes destroyed objects at each call, which is why the callers can dereference the handles
// without a test.
auto& AllThatNeedDepth() {
  auto& all = The<Depths>().sceneAllDepthNeededObjecList;
  std::erase_if(all, [](const auto& each) { return !each; });
  return all;
}
}

void DepthNeededObject::OnCreate() { AllThatNeedDepth().emplace_back(this); }

void DepthNeededObject::UpdateToSceneAllDepthNeededObject(Renderer& renderer) {
  for (const auto& each : AllThatNeedDepth()) each->AddToDepthObject(renderer);
}

void DepthNeededObject::RemoveFromList(Renderer& renderer) {
  for (const auto& each : AllThatNeedDepth()) each->RemoveFromDepthObjectList(renderer);
}

void DepthNeededObject::AddToDepthObject(Renderer& renderer) {
  if (IsAddedToDepthObjectList(renderer)) return;
  const auto material = renderer.SharedMaterial();
  const bool isSeabed = material && material->Shader() && material->Shader()->FullName().contains("WaterBottomWave");
  // Seabeds go to the back and all else to the front: adding A, a seabed S and then B gives B, A,
  // S.
  DepthObjs->emplace(isSeabed ? DepthObjs->end() : DepthObjs->begin(), &renderer);
}

void DepthNeededObject::RemoveAll() {
  m_attachCamPairs.clear();
  DepthObjs->clear();
}

void DepthNeededObject::RegistBackToLogin() { On(CommonEvent::BackToLogin, &DepthNeededObject::RemoveAll); }

bool DepthNeededObject::CheckUpdate(Camera& cam, SimplifyCamera&) {
  // With overrideBehaviour set, neither distance nor an empty list counts. Otherwise the default
  // of 60 lets a camera 50 away update and one 70 away not.
  return overrideBehaviour || (Distance(cam.node.Position(), node.Position()) <= updateDistance && !DepthObjs->empty());
}

std::shared_ptr<SimplifyCamera> DepthNeededObject::OnAddAttachmentToCamera(Camera& cam) {
  if (CommonMethod::IsLowMemoryDevice()) Radito = 0.3f;
  return Attach(cam, "[DEPTH]", {.resolution = PartOfScreen(Radito), .DepthMode = true, .onlyRenderVisable = true});
}

void DepthNeededObject::OnAttachmentUpdate(Camera& cam, SimplifyCamera& attach, bool isValid) {
  // With no callback registered, the object falls back to drawing for its own material.
  if (overrideBehaviour && OnAttachmentUpdateBehaviour.Count() > 0) return OnAttachmentUpdateBehaviour(cam, attach);
  const auto material = SurfaceMaterialOf(node);
  if (!isValid || !material) return attach.UnAttachCommandBuffer();
  RenderAsSeenBy(cam, attach, DepthObjs);
  material->SetTexture(*PropertyName, attach.RenderTexture);
}

void DepthNeededObject::OnRemoveAttachmentFromCamera(Camera* cam, SimplifyCamera& attach) {
  if (!overrideBehaviour || !OnRemoveAttachmentFromCameraBehaviour) return attach.ReleaseCamera();
  OnRemoveAttachmentFromCameraBehaviour(cam, attach);
}

DepthNeededObject* CameraDepthNeededObject::GlobalDepthRenderer() { return The<Depths>().g_RenderDepthObject; }

DepthNeededObject& CameraDepthNeededObject::RequestGlobalDepthRenderer() {
  auto& shared = The<Depths>().g_RenderDepthObject;
  // Empty before the first request and after the shared node was destroyed; a new one is made
  // then.
  if (!shared) {
    shared = &MakeNode("GlobalDepthRenderer", Find("/GameMain")).Add<DepthNeededObject>();
    shared->RegistBackToLogin();
  }
  shared->updateDistance = 1000;
  shared->overrideBehaviour = true;
  return *shared;
}

void CameraDepthNeededObject::OnCreate() {
  auto& shared = RequestGlobalDepthRenderer();
  // One ratio serves all, so the water created last before a camera is attached decides it, except
  // on low-memory devices.
  shared.Radito = depthResolutionRatio;
  shared.OnAttachmentUpdateBehaviour.Add({this, &CameraDepthNeededObject::UpdateDepthCamera});
}

// The cameras outlive the last water, and would draw its depth in every scene after it.
void CameraDepthNeededObject::OnDestroy() {
  auto* shared = GlobalDepthRenderer();
  if (!shared) return;
  shared->OnAttachmentUpdateBehaviour.Remove({this, &CameraDepthNeededObject::UpdateDepthCamera});
  if (shared->OnAttachmentUpdateBehaviour.Count() == 0) shared->OnHidden();
}

void CameraDepthNeededObject::OnDrawnBy(Camera& cam) {
  if (auto* shared = GlobalDepthRenderer()) shared->OnWillRenderObject(cam);
}

void CameraDepthNeededObject::UpdateDepthCamera(Camera& cam, SimplifyCamera& attach) {
  // The first water in frame 100 finds an older number and draws; the second finds 100 and only
  // takes the picture. The starting value of -1 lets frame 0 draw too.
  if (std::exchange(The<Depths>().updatedFrame, TheClock().frame) != TheClock().frame) {
    SimplifyCameraAttacher::RenderAsSeenBy(cam, attach, GlobalDepthRenderer()->DepthObjs);
  }
  if (const auto material = SurfaceMaterialOf(node)) material->SetTexture(*PropertyName, attach.RenderTexture);
}
