/*
 * Casts a ray from the current camera through the joystick's last pointer position, up to 500
 * units far, and gives the node it hits, or null without a joystick, a camera or a hit.
 */
#include "features/festivals/blessing/scene/TappedNode.h"

#include "engine/space/Cast.h"
#include "framework/input/Joystick.h"
#include "render/cameras/CameraTools.h"
#include "ui/pages/JoystickModule.h"

Node* TappedNode() {
  constexpr float reach = 500;
  const auto* module = JoystickModule::Find();
  const Joystick* joystick = module ? module->JoystickComp() : nullptr;
  const Camera* camera = CameraTools::Instance().GetCurrentCamera();
  if (!joystick || !camera) return nullptr;
  const auto hit = Cast(camera->ScreenToRay(joystick->LastPointerEventPosition()), reach);
  return hit ? hit->node.Get() : nullptr;
}
