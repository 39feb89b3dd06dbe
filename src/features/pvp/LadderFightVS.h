#pragma once
#include <string>

#include "base/Log.h"

// Shows the two sides before their fight.
struct LadderFightVS {
  static void Load(const std::string& /*path*/) { NOT_BUILT("the versus screen"); }
  static void UnLoad() { NOT_BUILT("the versus screen"); }
  static bool IsLoaded() {
    NOT_BUILT("the versus screen");
    return false;
  }
  static void PlayStart() { NOT_BUILT("the versus screen"); }
  static void PlayEnd() { NOT_BUILT("the versus screen"); }
  static float GetPlayTime(std::string_view /*clipName*/) {
    NOT_BUILT("the versus screen");
    return 0;
  }
};
