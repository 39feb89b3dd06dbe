#pragma once
#include <string_view>

#include "protocol/Enumerations.h"

// What the server switches by a key, and a feature keeps for itself. It stands in the feature's own source file:
//   static const KeyValueSwitch newLadder{msg::KeyValueEnum::NewLadder, [](std::string_view value) { ... }};
class KeyValueSwitch {
 public:
  KeyValueSwitch(int key, void (*set)(std::string_view value));

  static int Number(std::string_view value);  // throws where it is none, which is logged
};
