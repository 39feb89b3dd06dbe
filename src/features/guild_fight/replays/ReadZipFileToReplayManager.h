#pragma once
#include "base/Log.h"

// Plays a sea war between unions from a file.
struct ReadZipFileToReplayManager {
  static void ReadUFFile(const std::string& /*path*/) { NOT_BUILT("replays of the union fight"); }
};
