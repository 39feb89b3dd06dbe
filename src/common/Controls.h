#pragma once
#include "base/Hold.h"

class GameObj;

// The joystick of the scene pages; without one these do nothing.
namespace CommonMethod {
void ShowJoystick();
void HideJoystick();
void SetJoystickEnable(bool enable);
void ResetJoystick();             // and the player stops walking a path
[[nodiscard]] Hold HoldPlayer();  // the same for a while: where they were going they go on afterwards
void ResetPlayerState(GameObj& unit);
}
