#pragma once

class GameObj;

// The joystick of the scene pages; without one these do nothing.
namespace CommonMethod {
void ShowJoystick();
void HideJoystick();
void SetJoystickEnable(bool enable);
void ResetJoystick();  // and the player stops walking a path
void ResetPlayerState(GameObj& unit);
}
