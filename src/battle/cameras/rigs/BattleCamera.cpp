#include "battle/cameras/rigs/BattleCamera.h"

#include "engine/templates/Class.h"

static Class<BattleCamera> battleCameraEntry{"BattleCamera"};

Camera* BattleCamera::GetCurrentCamera() const {
  const auto& closeUp = *runningLogic->closeUpAddition;
  const bool isLent = curState == BattleCameraState::Rounding && closeUp.IsInSpecialCam();
  return isLent ? &closeUp.GetCurrentCamera() : mainCamera();
}

// Until a state takes it, the camera looks from the rig's own place. The arm goes on counting from the field.
void BattleCamera::Init(Node* centerTrans) {
  battleCenterTransform = centerTrans;
  BattleCameraBase::Init(centerTrans);
  Node& field = *cameraAxis->Parent();
  const Vec3 place = field.Position();
  const Quat turn = field.Rotation();
  node.SetLocalPosition({6, 3.5f, -10});
  node.SetLocalEuler({15, 10, 0});
  field.SetPosition(place);
  field.SetRotation(turn);
}

void BattleCamera::Reset() {
  runningLogic->focus = {};
  BattleCameraBase::Reset();
}

void BattleCamera::ShowResult(FightCampEnum winCamp, Node& lastUnit, float height) {
  resultLogic->SetWinCamp(winCamp, lastUnit, height);
  SwitchBattleCameraState(BattleCameraState::Result);
}
