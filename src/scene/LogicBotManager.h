#pragma once
#include <cstdint>
#include <string>

// Plays on by itself: walks, fights and gathers.
class LogicBotManager {
 public:
  static inline int autoCollectType = 0;  // which kind of resource it gathers

  static bool bottingState() { return false; }
  static void breakDownBotting(const std::string& reason = "");
  static void checkBotContinue(int64_t guid);
};
