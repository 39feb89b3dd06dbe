#include "render/water/RefractionObject.h"

#include "base/Clock.h"
#include "engine/device/Device.h"
#include "engine/templates/Class.h"
#include "render/pipeline/SimplifyCameraAttacher.h"
#include "render/water/WaterSurface.h"

static Class<RefractionObject> refractionObjectEntry{"RefractionObject"};
static Class<CameraRefraction> cameraRefractionEntry{"CameraRefraction"};

static void GrabByCopying() { TheShaderGlobals().SetKeyword("GRAB_USE_NO_BLIT", false); }

void RefractionObject::OnCreate() { GrabByCopying(); }

bool RefractionObject::CheckUpdate(Camera& cam, GrabCamera&) {
  return TheDevice().platform != Platform::Ios && IsWorthEffects(cam, Center, distanceThreshold);
}

bool RefractionObject::CheckRemoveAttackment(Camera& cam, GrabCamera&) { return !cam.IsActive(); }

std::shared_ptr<GrabCamera> RefractionObject::OnAddAttachmentToCamera(Camera& cam) {
  return std::make_shared<GrabCamera>(
      GrabCameraArgs{.resolution = PartOfScreen(rtResolutionScale), .bindingCamera = &cam});
}

void RefractionObject::OnAttachmentUpdate(Camera&, GrabCamera& attach, bool isValid) {
  const auto material = SurfaceMaterialOf(node);
  if (!isValid || !material) return attach.UnAttachCommandBuffer();
  attach.UpadateResoulution(PartOfScreen(rtResolutionScale));
  attach.UpdateGrabTexture();
  material->SetTexture(*PropertyName, attach.RenderTexture);
}

struct CameraRefraction::Shared {
  GrabCamera grab{{.freeMemoryWhenUnAttach = true, .resolution = PartOfScreen(1), .bindingCamera = MainCamera()}};
  int64_t updatedFrame = -1;
};

void CameraRefraction::OnCreate() {
  static std::weak_ptr<Shared> inUse;
  if ((shared = inUse.lock())) return;
  inUse = shared = std::make_shared<Shared>();
  GrabByCopying();
}

void CameraRefraction::OnDrawnBy(Camera&) {
  if (std::exchange(shared->updatedFrame, TheClock().frame) != TheClock().frame) shared->grab.UpdateGrabTexture();
  if (const auto material = SurfaceMaterialOf(node)) material->SetTexture(*PropertyName, shared->grab.RenderTexture);
}
