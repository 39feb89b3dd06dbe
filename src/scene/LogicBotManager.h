#pragma once
#include <cstdint>
#include <string>

#include "protocol/common.h"

// Plays on by itself: walks, fights and gathers.
class LogicBotManager {
 public:
  static inline int autoCollectType = 0;                        // which kind of resource it gathers
  static inline std::vector<msg::Ref<msg::ItemBase>> listItem;  // what was gathered last

  static bool bottingState() { return false; }
  static void breakDownBotting(const std::string& reason = "");
  static void checkBotContinue(int64_t guid);
  static void startCollectReapeat();
};
