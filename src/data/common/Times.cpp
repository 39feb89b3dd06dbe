/*
 * Turns lengths of time, dates and small numbers into text for the player, and table text into
 * dates. The clock forms count in milliseconds, so the ones that take a TimeSpan first divide its
 * ticks down and then share the same formatter. The forms in words choose their units by the
 * largest one that is not zero and take the wording from the text table through T. Where a moment
 * is given instead of a span, the server's clock supplies the present, not that of the device.
 */
#include "data/common/Times.h"

#include "base/Errors.h"
#include "base/Find.h"
#include "base/Log.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/CellFaults.h"
#include "tables/TableTextBlo.h"

namespace {
// All in milliseconds, like the spans that are divided by them.
constexpr int64_t minute = 60'000, hour = 60 * minute, day = 24 * hour;
constexpr std::string_view hourClock = "{0}:{1:00}:{2:00}";

std::string DaysAndHours(TimeSpan left) { return T("titleLeftTime", left.Days(), left.Hours()); }

// The numbers of a date or time; none where one of the first three is missing or no number.
std::optional<std::array<int, 3>> Three(std::string_view text, std::string_view separator) {
  const auto parts = text::Split(text, separator);
  // Fields after the third are ignored, so longer texts still pass.
  if (parts.size() < 3) return std::nullopt;
  std::array<int, 3> numbers;
  for (int i = 0; i < 3; ++i) {
    const auto number = text::Parse<int>(parts[i]);
    if (!number) return std::nullopt;
    numbers[i] = *number;
  }
  return numbers;
}
}

std::string CommonMethod::JavaTimeSpanToString(int64_t span, bool allowNegativeTime, std::string_view pattern) {
  // This text is fixed and does not follow the caller's pattern.
  if (span < 0 && !allowNegativeTime) return "00:00:00";
  // Hours are not wrapped at 24, while minutes and seconds are: 93,725,000 ms give 26, 2 and 5.
  // Parts of a second are dropped.
  return text::Format(pattern, span / hour, span / minute % 60, span / 1000 % 60);
}
std::string CommonMethod::JavaTimeSpanToString_D_H_M(int64_t span, bool allowNegativeTime, std::string_view pattern) {
  // Negative spans also take this way, so the pattern and the flag matter only below one day.
  if (span < day) return JavaTimeSpanToString(span, allowNegativeTime, pattern);
  return text::Format("{0} days {1:00}:{2:00}", span / day, span / hour % 24, span / minute % 60);
}
std::string CommonMethod::HourClock(TimeSpan left) {
  return JavaTimeSpanToString(left.Ticks() / TimeSpan::PerMillisecond, false, hourClock);
}
std::string CommonMethod::DayClock(TimeSpan left) {
  return JavaTimeSpanToString_D_H_M(left.Ticks() / TimeSpan::PerMillisecond, false, hourClock);
}
std::string CommonMethod::UtcJavaTimeToTimeSpanString(int64_t utcJavaTime, bool allowNegativeTimeSpan) {
  return JavaTimeSpanToString(utcJavaTime - ServerTimerTool::CurrentUTCJavaTime(), allowNegativeTimeSpan, hourClock);
}
void CommonMethod::JavaTimeSpanToString(int64_t span, int64_t& days, int64_t& hours) {
  // Neither output is written here, so callers must give both a value beforehand.
  if (span < 0) return;
  days = span / day;
  // Not the rest beside the days: 26 hours give 1 day and 26 hours.
  hours = span / hour;
}

std::string CommonMethod::CommonLeftTime_H_M(int64_t ticks) {
  return HourMinutesFormate(TimeSpan(ticks).Hours(), TimeSpan(ticks).Minutes());
}
std::string CommonMethod::CommonLeftTime_D_H(int days, int hours) {
  // Below one day the hours stand alone, even when they are 0; from one day on, 0 hours are left
  // out.
  if (days < 1) return fmt::format("{} hours", hours);
  return hours > 0 ? fmt::format("{} days {} hours", days, hours) : fmt::format("{} days", days);
}
std::string CommonMethod::HourMinutesFormate(int hours, int minutes) {
  // The added minute keeps the last moments from reading as 0: with 0 minutes left the text says
  // 1. Beside hours the minutes are told as they are.
  if (hours < 1) return fmt::format("{} minutes", minutes + 1);
  return minutes < 1 ? fmt::format("{} hours", hours) : fmt::format("{} hours {} minutes", hours, minutes);
}
std::string CommonMethod::TimeClockFormat(int seconds) {
  // Hours may pass 24: 90,061 seconds become "25:01:01".
  return text::Format("{0:D2}:{1:D2}:{2:D2}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

std::string CommonMethod::GetTimeString(TimeSpan left) {
  if (left.Days() >= 1) return DaysAndHours(left);
  return left.Hours() >= 1 ? T("HourAndMinute", left.Hours(), left.Minutes())
                           : T("MinuteAndSecond", left.Minutes(), left.Seconds());
}
std::string CommonMethod::GetTimeStringTwo(TimeSpan left) { return GetTimeString(left); }
std::string CommonMethod::GetTimeString2(TimeSpan left) {
  if (left.Days() >= 1) return T("Month_Day", left.Days() + 1);
  // One is added to the whole units because the smaller ones are not shown: 2 hours and 10 minutes
  // are told as 3 hours.
  return left.Hours() >= 1 ? T("Hour", left.Hours() + 1) : T("Minute", left.Minutes() + 1);
}
std::string CommonMethod::GetTimeString3(TimeSpan left) {
  // Less than a minute is told as 0 hours and 1 minute, never as nothing left.
  return left.Days() >= 1 ? DaysAndHours(left) : T("HourAndMinute", left.Hours(), std::max(left.Minutes(), 1));
}
std::string CommonMethod::GetTimeString6(TimeSpan left) {
  if (left.Days() >= 1) return T("LimitedRecruitTimeCountDown", left.Days(), left.Hours(), left.Minutes());
  return left.Hours() >= 1 ? T("HourAndMinute", left.Hours(), left.Minutes())
                           : T("Minute", std::max(left.Minutes(), 1));
}
std::string CommonMethod::GetTimeString8(TimeSpan left, bool isHourAddOne) {
  // A moment that has passed counts as zero, so no negative units reach the text.
  left = std::max(left, TimeSpan());
  return T("titleLeftTime", left.Days(), left.Hours() + isHourAddOne);
}
std::string CommonMethod::GetTimeString10(TimeSpan left) {
  const bool begun = left.Minutes() > 0 || left.Seconds() > 0;
  // The minute is added to the whole span, not to the number shown, so that it carries over:
  // 1:59:30 becomes 2:00:30 and is told as 2 hours and 0 minutes. A full hour stays as it is.
  if (left.Days() < 1 && begun) left = left + TimeSpan::FromSeconds(60);
  // Days are asked for again, since 23:59:30 has just grown into a whole day.
  return left.Days() >= 1 ? DaysAndHours(left) : T("HourAndMinute", left.Hours(), left.Minutes());
}

TimeSpan CommonMethod::ConvertUnixTimeToTimeSpan(int64_t javaTime, bool isEndTime) {
  // Positive while the moment is still to come; the flag turns the sign for moments that lie in
  // the past.
  const TimeSpan left = ServerTimerTool::Java2CSTimeLocale(javaTime) - ServerTimerTool::CurrentTime();
  return isEndTime ? left : -left;
}
std::string CommonMethod::GetTimeStringByUnixTime(int64_t javaTime) {
  const TimeSpan left = std::max(ConvertUnixTimeToTimeSpan(javaTime, true), TimeSpan());
  return T("LimitedRecruitTimeCountDown", left.Days(), left.Hours(), left.Minutes());
}

std::optional<Date> CommonMethod::GetDateTime(std::string_view time, std::string_view interval,
                                              std::string_view dateInterval, std::string_view timeInterval) {
  const auto parts = text::Split(time, interval);
  const auto date = parts.size() > 1 ? Three(parts[0], dateInterval) : std::nullopt;
  // The part after the interval must exist, but with fewer than three fields it counts as
  // midnight. Three fields that are no numbers leave the clock empty, and the whole text is
  // refused.
  const bool hasClock = date && text::Split(parts[1], timeInterval).size() >= 3;
  const auto clock = hasClock ? Three(parts[1], timeInterval) : std::array{0, 0, 0};
  try {
    // Numbers that parse may still form no real date; that exception ends in the same report as a
    // malformed text.
    if (date && clock) return Date((*date)[0], (*date)[1], (*date)[2], (*clock)[0], (*clock)[1], (*clock)[2]);
  } catch (const OutOfRange&) {  // the 31st of February
  }
  BlameCell(time, "is no date");
  return std::nullopt;
}

std::string CommonMethod::NumberToChinese(int number) {
  static constexpr std::string_view digits[] = {"零", "一", "二", "三", "四", "五", "六", "七", "八", "九"};
  static constexpr std::pair<int, std::string_view> places[] = {
      {10000, "万"}, {1000, "千"}, {100, "百"}, {10, "十"}, {1, ""}};
  if (number < 0 || number > 99999) {
    Log::Error("{} is not written in words", number);
    return text::Of(number);
  }
  if (number == 0) return std::string(digits[0]);
  std::string text;
  bool gap = false;  // zeros are spoken between digits only, and once
  for (const auto& [value, word] : places) {
    // Takes out the one digit at this place, which is why the range ends at 99,999: a larger
    // number would need two digits before the highest word.
    const int digit = number / value % 10;
    if (digit != 0) {
      // For 10,203 the empty thousands and the empty tens each put one zero word before the next
      // digit. Zeros at the end, as in 200, find no later digit and stay silent.
      if (gap && !text.empty()) text += digits[0];
      // From 10 to 19 the one before the ten is not spoken: 15 is "十五", but 115 is "一百一十五".
      if (!(number < 20 && value == 10)) text += digits[digit];
      text += word;
    }
    gap = digit == 0;
  }
  return text;
}
