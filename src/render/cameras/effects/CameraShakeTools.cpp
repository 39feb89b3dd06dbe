/*
 * OnFrame starts the listed triggers by time and, while one is active, sets the camera's local
 * position straight from its curves. Shake called from outside starts the next trigger without
 * using it up.
 */
#include "render/cameras/effects/CameraShakeTools.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"

static Class<CameraShakeTools> cameraShakeToolsEntry{"CameraShakeTools", {{"Shake", &CameraShakeTools::Shake}}};

void CameraShakeTools::Shake() {
  if (index >= shakeTriggers->size()) return;
  curShakeTrigger = (*shakeTriggers)[index];
  shakePassTime = 0;
}

void CameraShakeTools::OnFrame() {
  passTime += TheClock().delta;
  // Triggers go in list order, one a frame: with times 2 and 1, the second replaces the first a
  // frame later.
  if (index < shakeTriggers->size() && passTime >= (*shakeTriggers)[index].shakeTime) {
    Shake();
    ++index;
  }
  if (!curShakeTrigger) return;
  if (theCamera) theCamera->node.SetLocalPosition(OffsetAt(shakePassTime));
  shakePassTime += TheClock().delta;
  if (shakePassTime >= shakeDuration) curShakeTrigger.reset();
}

Vec3 CameraShakeTools::OffsetAt(float seconds) const {
  if (curShakeTrigger->shakeType == ShakeTypeEnum::Heavy) {
    return {heavyShakeCurveX->At(seconds), heavyShakeCurveY->At(seconds), heavyShakeCurveZ->At(seconds)};
  }
  return {shakeCurveX->At(seconds), shakeCurveY->At(seconds), shakeCurveZ->At(seconds)};
}
