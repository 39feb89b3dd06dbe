#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "protocol/Enumerations.h"

// Icons of count-downs go by the count-down's type.
namespace CountDownIconType {
using enum msg::CountDownType;
constexpr int FixUnion = 20000;  // has no count-down of its own
}

// What the count-down bar shows.
namespace CommonMethod {
std::optional<std::string> GetCountdownLevelText(int level);  // none for a negative one
std::string GetCountdownExpText(int exp);                     // -1: the highest level is reached
std::string GetCountdownContentText(int countdownType);
std::string_view GetCountdownIconName(int iconType);  // empty where there is none
}
