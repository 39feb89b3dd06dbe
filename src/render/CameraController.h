#pragma once

enum class ControlCameraModel { Default, UnionFight, SeaArea };

// Turns the camera of a scene around the player.
struct CameraController {
  static inline bool isReCaculateWhenTouched = false;  // it also turns while the joystick is held

  static void RestCamera();  // back to the offsets of its model
  static void SwitchCameraModel(ControlCameraModel model);
};
