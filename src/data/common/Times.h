#pragma once
#include <optional>
#include <string>

#include "base/Date.h"

// How lengths of time and numbers are told to the player. Server times and spans between them are in milliseconds.
namespace CommonMethod {
// Hours, minutes and seconds in a pattern of the caller: "{0}:{1:00}:{2:00}".
std::string JavaTimeSpanToString(int64_t milliseconds, bool allowNegativeTime, std::string_view pattern);
std::string JavaTimeSpanToString_D_H_M(int64_t milliseconds, bool allowNegativeTime, std::string_view pattern);
std::string HourClock(TimeSpan left);  // "26:02:05", and zero from then on
std::string DayClock(TimeSpan left);   // from one day on "1 days 02:02"
std::string UtcJavaTimeToTimeSpanString(int64_t utcJavaTime, bool allowNegativeTimeSpan);
void JavaTimeSpanToString(int64_t milliseconds, int64_t& days, int64_t& hours);  // all hours; unchanged when negative

// In fixed words.
std::string CommonLeftTime_H_M(int64_t ticks);  // of 100 ns
std::string CommonLeftTime_D_H(int days, int hours);
std::string HourMinutesFormate(int hours, int minutes);
std::string TimeClockFormat(int seconds);  // "01:02:05"

// The two largest units, in words of the text table.
std::string GetTimeString(TimeSpan left);
std::string GetTimeStringTwo(TimeSpan left);
std::string GetTimeString2(TimeSpan left);  // one unit, rounded up
std::string GetTimeString3(TimeSpan left);  // down to one minute
std::string GetTimeString6(TimeSpan left);  // with the minutes beside the days
std::string GetTimeString8(TimeSpan left, bool isHourAddOne = false);
std::string GetTimeString10(TimeSpan left);  // a begun minute counts

TimeSpan ConvertUnixTimeToTimeSpan(int64_t javaTime, bool isEndTime);  // until then, or since
std::string GetTimeStringByUnixTime(int64_t javaTime);
// "2026-01-31 08:00:00", with these separators; midnight without a time.
std::optional<Date> GetDateTime(std::string_view time, std::string_view interval, std::string_view dateInterval,
                                std::string_view timeInterval);

std::string NumberToChinese(int number);  // 0 to 99,999; digits beyond
}
