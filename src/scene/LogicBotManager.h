#pragma once
#include <cstdint>

// Plays on by itself: walks, fights and gathers.
class LogicBotManager {
 public:
  static bool bottingState() { return false; }
  static void checkBotContinue(int64_t guid);
};
