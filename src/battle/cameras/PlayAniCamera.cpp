/*
 * Plays one camera flight as a coroutine: it waits for the controller to load, hangs the camera on
 * the animated anchor, waits out the clip, then restores parent and field of view and calls the
 * end callback. A new flight first cancels the one under way, whose end callback is dropped.
 */
#include "battle/cameras/PlayAniCamera.h"

#include "assets/load_events/AniCtrlLoadEvent.h"
#include "assets/load_events/LoadEventManager.h"
#include "battle/units/Battlefield.h"
#include "engine/templates/Class.h"

static Class<PlayAniCamera> playAniCameraEntry{"PlayAniCamera"};

void PlayAniCamera::Play(const std::string& animatorPath, std::string camAniName, Camera& camera,
                         LoadEventManager& loadEventManager, Callback<void()> startPlayCallback,
                         Callback<void()> onEnd) {
  // Has to precede the new camera, because GiveBack returns whatever `cam` holds and clears it.
  GiveBack();
  cam = camera;
  preFov = camera.Fov();
  endPlayCallback = std::move(onEnd);
  auto* flight = loadEventManager.SendEvent<AniCtrlLoadEvent>(animatorPath);
  Run(Fly(flight, std::move(camAniName), std::move(startPlayCallback)));
}

Routine PlayAniCamera::Fly(Handle<AniCtrlLoadEvent> flight, std::string camAniName,
                           Callback<void()> startPlayCallback) {
  constexpr float shortestWait = 0.1f;
  // Waits at least once, so neither callback runs inside Play, even for a flight that is already
  // loaded.
  do {
    co_await RealSeconds(shortestWait);
  } while (flight && !flight->IsLoadComplete() && !flight->IsLoadFailed());

  if (flight && flight->IsLoadComplete() && cam) {
    preCameraParent = cam->node.Parent();
    Battlefield::Put(cam->node, *cameraAnchor);
    animator->SetController(flight->GetAnimatorController());
    animator->Play(camAniName);
    startPlayCallback();
    co_await RealSeconds(std::max(animator->ClipLength(camAniName), shortestWait));
  }
  ReturnCamera();
  // The member is emptied before the call, so a callback that starts another flight keeps the new
  // end callback.
  std::exchange(endPlayCallback, nullptr)();
}

void PlayAniCamera::PlayFinish() {
  GiveBack();
  std::exchange(endPlayCallback, nullptr)();
}

void PlayAniCamera::GiveBack() {
  StopAll();
  ReturnCamera();
}

void PlayAniCamera::ReturnCamera() {
  Camera* camera = std::exchange(cam, nullptr);
  if (!camera) return;
  camera->SetFov(preFov);
  // A camera that has since been moved off the anchor keeps its new parent.
  if (preCameraParent && camera->node.Parent() == cameraAnchor.Get()) camera->node.SetParent(preCameraParent);
  preCameraParent = nullptr;
}
