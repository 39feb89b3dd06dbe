/*
 * Adds up the time since enabling and sets the camera's field of view from the curve there.
 */
#include "render/cameras/effects/PdCameraFovCtrl.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"

static Class<PdCameraFovCtrl> pdCameraFovCtrlEntry{"PdCameraFovCtrl"};

void PdCameraFovCtrl::OnFrame() {
  passTime += TheClock().delta;
  if (theCamera) theCamera->SetFov(fovCurve->At(passTime));
}
