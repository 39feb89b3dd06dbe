/*
 * Drives a camera through two nodes of the rig: cameraAxis takes position and rotation,
 * distanceAxis an offset along z. Events are handed on to the shake and close-up additions, or
 * start and stop the camera's Animator. The Follow methods write a partial step straight to the
 * nodes, so a logic has to call them again each frame until the goal is reached.
 */
#include "battle/cameras/rounding/BattleCameraOnArm.h"

#include "base/Clock.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/units/Battlefield.h"
#include "engine/animation/Animator.h"

Node& BattleCameraOnArm::cameraAxis() const { return *GetBattleCameraCtrl().cameraAxis; }
Node& BattleCameraOnArm::distanceAxis() const { return *GetBattleCameraCtrl().distanceAxis; }
Camera& BattleCameraOnArm::mainCamera() const { return *GetBattleCameraCtrl().theCamera; }

void BattleCameraOnArm::Init() { shakeAddition->SetBattleCamera(mainCamera().node); }

// A kick-fly ends here as well, so place and field of view are restored together.
void BattleCameraOnArm::Play() {
  Battlefield::Put(mainCamera().node, distanceAxis());
  mainCamera().SetFov(defaultCameraFov);
}

void BattleCameraOnArm::Reset() {
  if (!GetBattleCameraCtrl().theCamera) return;  // it went with the unit that had borrowed it
  closeUpAddition->Reset();
  shakeAddition->Reset();
  PlaySceneCameraState({});
}

void BattleCameraOnArm::PushEvent(const BattleCameraEventEnum& event) {
  using namespace BattleCameraEvent;
  // The event holds one alternative at a time, so at most one of these tests matches.
  if (const auto* scene = std::get_if<PlaySceneCamera>(&event)) PlaySceneCameraState(scene->stateName);
  if (const auto* shake = std::get_if<Shake>(&event)) shakeAddition->Shake(shake->shakeType);
  if (const auto* own = std::get_if<CreateSpecialCamera>(&event)) closeUpAddition->CreateSpecialCamera(own->camUrl);
  if (const auto* shot = std::get_if<PlaySkillCloseUp>(&event)) closeUpAddition->PlaySkillCloseUp(*shot->closeUp);
  if (const auto* shot = std::get_if<EndSkillCloseUp>(&event)) closeUpAddition->EndSkillCloseUp(*shot->closeUp);
}

void BattleCameraOnArm::PlaySceneCameraState(const std::string& name) {
  auto* sway = mainCamera().node.Get<Animator>();
  if (!sway) return;
  sway->SetEnabled(!name.empty());
  if (!name.empty()) sway->Play(name);
  shakeAddition->SetIsAnimatorEnable(name);
}

void BattleCameraOnArm::FollowPosition(Vec3 goal, float pace) const {
  // Covers a share of the remaining gap, so the move slows towards its goal. With smooth 3, pace 1
  // and a delta of 0.02 s that is 6% of the gap this frame, and pace 2 makes it 12%.
  cameraAxis().SetLocalPosition(Lerp(cameraAxis().LocalPosition(), goal, pace * smooth * TheClock().delta));
}

void BattleCameraOnArm::FollowRotation(Vec3 euler) const {
  cameraAxis().SetLocalRotation(Lerp(cameraAxis().LocalRotation(), Quat::Euler(euler), smooth * TheClock().delta));
}

void BattleCameraOnArm::FollowDistance(float z) const {
  distanceAxis().SetLocalPosition(Lerp(distanceAxis().LocalPosition(), Vec3{0, 0, z}, smooth * TheClock().delta));
}
