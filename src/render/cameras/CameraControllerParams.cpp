/*
 * Copies the settings of the follow camera into a value and writes them back, so that a mode can
 * change them and be undone. The controller keeps these values on its stack. The two functions
 * have to list the same fields, and a field in neither, such as isFixed, is untouched by a
 * restore.
 */
#include "render/cameras/CameraControllerParams.h"

#include "render/cameras/CameraController.h"

CameraControllerParams CameraControllerParams::Of(const CameraController& controller) {
  // Designated initializers must follow the order in which the struct declares its fields.
  return {.character = controller.character,
          .vectorScale = controller.vectorScale,
          .isUpdateRotate = controller.autoUpdateRotate,
          .isUpdateOffset = controller.autoUpdateOffset,
          .lookHeight = controller.lookHeight,
          .idleLookHeight = controller.idleLookHeight,
          .lerpMutiplyer = controller.lerpMutiplyer,
          .curlookHeight = controller.curlookHeight,
          .idlePosition = controller.idlePosition,
          .ParrentOffset = controller.ParrentOffset,
          .IdleFov = controller.IdleFov,
          .BusyFov = controller.BusyFov};
}

void CameraControllerParams::ApplyToCameraController(CameraController& controller) const {
  if (character) controller.character = character;
  controller.vectorScale = vectorScale;
  controller.autoUpdateRotate = isUpdateRotate;
  controller.autoUpdateOffset = isUpdateOffset;
  controller.lookHeight = lookHeight;
  controller.idleLookHeight = idleLookHeight;
  controller.lerpMutiplyer = lerpMutiplyer;
  // Holds until the next BlendZoom, which derives it again from both heights and the scale.
  controller.curlookHeight = curlookHeight;
  controller.idlePosition = idlePosition;
  controller.ParrentOffset = ParrentOffset;
  controller.IdleFov = IdleFov;
  controller.BusyFov = BusyFov;
}
