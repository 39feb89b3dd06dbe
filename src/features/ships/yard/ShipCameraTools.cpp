/*
 * Moves the yard's camera by a glide towards a node, by a reset to its rest pose, or by its
 * animator. SwitchCamera turns the animator off, drops the running glide and picks one of the
 * first two; OnFrame then carries a glide on by the frame time. PlayShipAnim goes through the
 * reset before it enables the animator, so that the two do not write to the camera at once.
 */
#include "features/ships/yard/ShipCameraTools.h"

#include "base/Clock.h"
#include "base/Find.h"
#include "engine/animation/Animator.h"
#include "engine/templates/Class.h"
#include "render/cameras/WideView.h"

static Class<ShipCameraTools> shipCameraToolsEntry{"ShipCameraTools"};

const ShipCameraTrans* ShipCameraTools::Find(ShipCameraType type) const {
  // The free view is treated as having no stand, which sends SwitchCamera to the rest pose.
  if (type == ShipCameraType::ShipCamera) return nullptr;
  const auto found = std::ranges::find(*shipCameraTransInfo, type, &ShipCameraTrans::t);
  return found == shipCameraTransInfo->end() ? nullptr : &*found;
}

void ShipCameraTools::SwitchCamera(ShipCameraType type, bool isForce) {
  Camera& camera = *shipCamera;
  if (auto* moves = camera.node.Get<Animator>()) moves->SetEnabled(false);
  cameraType = type;
  glide.reset();
  const ShipCameraTrans* view = Find(type);
  if (!view) {
    camera.node.SetLocalPosition({});
    camera.node.SetLocalRotation({});
    camera.node.SetLocalScale(Vec3::one);
    return camera.SetFov(45);
  }
  // A view without a node leaves the camera where it stands, with the animator already off.
  if (!view->trans) return;
  glide = Glide{view->trans, getFov(view->fov), 0, camera.node.Position(), camera.node.Rotation(), camera.Fov()};
  if (isForce) ForceTrans();
}

void ShipCameraTools::ForceTrans() {
  if (!glide) return;
  glide->passed = animDuration;
  OnFrame();
}

void ShipCameraTools::OnFrame() {
  if (!glide) return;
  if (!glide->to) return glide.reset();
  glide->passed += TheClock().delta;
  // With a duration of 0.5 and 0.2 passed, the camera is 0.4 of the way. A duration of 0 jumps to
  // the goal and avoids the division.
  const float at = animDuration > 0 ? Clamp01(glide->passed / animDuration) : 1;
  shipCamera->node.SetPosition(Lerp(glide->from, glide->to->Position(), at));
  shipCamera->node.SetRotation(Lerp(glide->fromTurn, glide->to->Rotation(), at));
  shipCamera->SetFov(Lerp(glide->fromFov, glide->toFov, at));
  if (at >= 1) glide.reset();
}

void ShipCameraTools::PlayShipAnim(std::string_view aniName, float normalizeTime) {
  ResetCamera();
  auto* moves = shipCamera->node.Get<Animator>();
  if (!moves) return;
  moves->SetEnabled(true);
  moves->Play(aniName, 0, normalizeTime);
}

void ShipCameraTools::OnShipCameraRotate(const Node& target, float degrees) {
  if (cameraType != ShipCameraType::ShipCamera) return;
  Node& camera = shipCamera->node;
  const Quat turn = Quat::Euler(0, degrees, 0);
  camera.SetPosition(target.Position() + turn * (camera.Position() - target.Position()));
  camera.SetRotation(turn * camera.Rotation());
}

float ShipCameraTools::getFov(float fov) { return WideView::Of(fov); }

template ClassInfo& ClassInfo::Of<ShipCameraTools>();
