/*
 * Turns a captain's opening time from table text into hour and minute, and a time span into clock
 * text.
 */
#include "features/bounty/captains/BossHours.h"

#include "framework/time/ServerTimerTool.h"
#include "tables/ItemStrings.h"

std::optional<BossHours> BossHours::Of(std::string_view openTime) {
  const auto numbers = CommonMethod::DictConfigValueToArrayInt(openTime);
  if (numbers.size() != 2) return std::nullopt;
  const auto [hour, minute] = std::pair(numbers[0], numbers[1]);
  // Values such as "24,0" or "20,60" give no result, so Today() cannot land on another day.
  if (hour < 0 || hour > 23 || minute < 0 || minute > 59) return std::nullopt;
  return BossHours{hour, minute};
}

Date BossHours::Now() { return Date::FromUnix(ServerTimerTool::ClientJavaTime()); }

std::string ClockText(TimeSpan span) {
  return fmt::format("{:02}:{:02}:{:02}", span.Hours(), span.Minutes(), span.Seconds());
}
