/*
 * Switches a rig between its three states, of which at most one is enabled. All start disabled,
 * and a switch stops them all before it plays the next. With no state to play, the camera goes
 * back on the arm.
 */
#include "battle/cameras/BattleCameraBase.h"

#include "battle/units/Battlefield.h"

void BattleCameraBase::OnCreate() {
  for (IBattleCameraState* state : States()) state->SetEnabled(false);
}

void BattleCameraBase::Init(Node*) {
  for (IBattleCameraState* state : States()) state->Init();
}

IBattleCameraState* BattleCameraBase::GetBattleCameraState(BattleCameraState state) const {
  const bool isKnown = state >= BattleCameraState::Enter && state <= BattleCameraState::Result;
  // The states' values must run on from 1 in the order of States(), so that Enter maps to index 0.
  return isKnown ? States()[std::to_underlying(state) - 1] : nullptr;
}

void BattleCameraBase::SwitchBattleCameraState(BattleCameraState state) {
  // The current state is reset too, so switching to it again restarts it.
  for (IBattleCameraState* other : States()) {
    other->Reset();
    other->SetEnabled(false);
  }
  curState = state;
  IBattleCameraState* next = GetBattleCameraState(state);
  if (!next) return MountOnArm();
  next->SetEnabled(true);
  next->Play();
}

void BattleCameraBase::MountOnArm() const {
  if (Camera* camera = mainCamera()) Battlefield::Put(camera->node, *distanceAxis);
}
