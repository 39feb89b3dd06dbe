/*
 * Ties two client steps to calls on the camera.
 */
#include "render/CameraController.h"

#include "base/Log.h"
#include "framework/core/ClientStep.h"

static const ClientStep steps[] = {
    {ClientStep::RestCamera, &CameraController::RestCamera},
    {ClientStep::ResetCameraModel, [] { CameraController::SwitchCameraModel(ControlCameraModel::Default); }},
};

void CameraController::RestCamera() {
  isReCaculateWhenTouched = false;
  NOT_BUILT("the camera's offsets");
}

void CameraController::SwitchCameraModel(ControlCameraModel) { NOT_BUILT("the camera's models"); }
