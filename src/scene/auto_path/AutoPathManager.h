#pragma once
#include "base/Log.h"
#include "base/maths/Vectors.h"

// Walks the player to anything in the world, through other scenes and lines where needed.
struct AutoPathManager {
  static void GoToPoint(int /*sceneId*/, int64_t /*lineId*/, Vec3 /*position*/) { NOT_BUILT("walks to a place"); }
  // To the scene's area where the object is gone.
  static void GoToGameObj(int64_t /*lineId*/, int64_t /*guid*/, int /*sceneArea*/) { NOT_BUILT("walks to somebody"); }
};
