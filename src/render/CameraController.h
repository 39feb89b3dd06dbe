#pragma once

// Turns the camera of a scene around the player.
struct CameraController {
  static inline bool isReCaculateWhenTouched = false;  // it also turns while the joystick is held
};
