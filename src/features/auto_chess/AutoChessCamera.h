/*
 * Gives out a null Camera, so callers must test the pointer.
 */
#pragma once
#include "base/Log.h"

class Camera;

// Films the board.
struct AutoChessCamera {
  static Camera* acCamera() {
    NOT_BUILT("the camera of the auto-chess board");
    return nullptr;
  }
};
