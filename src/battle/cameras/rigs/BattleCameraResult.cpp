/*
 * Eases the arm towards an end view beside the focus unit. SetWinCamp has to come before Play,
 * which builds the target from its values; from then on OnFrame closes part of the gap each frame,
 * until Reset drops the target.
 */
#include "battle/cameras/rigs/BattleCameraResult.h"

#include "base/Clock.h"
#include "battle/cameras/BattleCameraBase.h"
#include "engine/templates/Class.h"

static Class<BattleCameraResult> cameraResultEntry{"BattleCameraResult"};

void BattleCameraResult::SetWinCamp(FightCampEnum camp, Node& lastUnit, float height) {
  winCamp = camp;
  focusUnit = lastUnit;
  focusUnitHeight = height;
}

void BattleCameraResult::Play() {
  constexpr float usualHeight = 1.5f;
  const bool isLeft = winCamp == FightCampEnum::Left;
  // A copy, so the additions below leave the settings as they are.
  target = isLeft ? *leftWinEnd : *rightWinEnd;
  if (focusUnit) target->pos += focusUnit->LocalPosition();
  // The left view is set for a height of 1.5: a unit of 2.5 raises the arm by 1.
  if (isLeft) target->pos.y += focusUnitHeight - usualHeight;
}

void BattleCameraResult::OnFrame() {
  if (!target) return;
  const BattleCameraBase& rig = GetBattleCameraCtrl();
  const float t = smooth * TheClock().delta;
  rig.cameraAxis->SetLocalPosition(Lerp(rig.cameraAxis->LocalPosition(), target->pos, t));
  rig.cameraAxis->SetLocalRotation(Lerp(rig.cameraAxis->LocalRotation(), Quat::Euler(target->euler), t));
  rig.distanceAxis->SetLocalPosition({0, 0, Lerp(rig.distanceAxis->LocalPosition().z, target->dis, t)});
  if (Camera* camera = rig.mainCamera()) camera->SetFov(Lerp(camera->Fov(), target->fov, t));
}
