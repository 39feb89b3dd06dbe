#pragma once
#include "base/Callback.h"
#include "base/Log.h"

// Moves the camera over the board.
struct WarChessCameraInput {
  static void ResetToMarkedTransform(bool /*isNeedTween*/) { NOT_BUILT("the camera of the board"); }
  // Marks where it is, for the above, and zooms in.
  static void ZoomForDuel(float /*scale*/, float /*seconds*/, Callback<void()> onOver) {
    NOT_BUILT("the camera of the board");
    onOver();
  }
};
