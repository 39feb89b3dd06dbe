/*
 * Looks up the joystick module afresh on each call and passes showing, hiding, enabling and
 * resetting on to it.
 */
#include "common/Controls.h"

#include "framework/input/Joystick.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/objects/GameObjManager.h"
#include "ui/pages/JoystickModule.h"

void CommonMethod::ShowJoystick() {
  if (auto* module = JoystickModule::Find()) module->Show();
}

void CommonMethod::HideJoystick() {
  if (auto* module = JoystickModule::Find()) module->Hide();
}

void CommonMethod::SetJoystickEnable(bool enable) {
  const auto* module = JoystickModule::Find();
  if (Joystick* joystick = module ? module->JoystickComp() : nullptr) joystick->EnableJoystick = enable;
}

void CommonMethod::ResetJoystick() {
  auto* module = JoystickModule::Find();
  if (!module) return;
  module->ResetJoystick();
  // Reached only with a joystick module present.
  if (GameObj* player = GameObjManager::GetHostPlayer()) ResetPlayerState(*player);
}

Hold CommonMethod::HoldPlayer() {
  // The delay is taken before the reset stops the path state, and the walk stays held while the
  // caller keeps the returned Hold.
  Hold delay = AutoPathManager::Instance().Delay();
  ResetJoystick();
  return delay;
}

void CommonMethod::ResetPlayerState(GameObj& unit) { unit.StopState(MoveState_AutoPath); }
