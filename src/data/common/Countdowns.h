#pragma once
#include <optional>
#include <string>
#include <string_view>

// Icons of count-downs go by the count-down's type; this one has no type of its own.
namespace CountDownIconType {
constexpr int FixUnion = 20000;
}

// What the count-down bar shows.
namespace CommonMethod {
std::optional<std::string> GetCountdownLevelText(int level);  // none for a negative one
std::string GetCountdownExpText(int exp);                     // -1: the highest level is reached
std::string GetCountdownContentText(int countdownType);
std::string_view GetCountdownIconName(int iconType);  // empty where there is none
}
