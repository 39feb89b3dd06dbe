/*
 * Turns calendar dates and times of day into one tick count and back, with std::chrono doing the
 * calendar and integer division the rest. Parts are checked before they are added up, and a raw
 * count is checked against `End`, so reading a date back needs no checks of its own. `FromUnix`
 * and `+` clamp their input and leave the refusal to that same constructor.
 */
#include "base/Date.h"

#include "base/Errors.h"

namespace {
constexpr int64_t End = 3'155'378'976'000'000'000;  // 10000-01-01
constexpr int64_t UnixDays = Date::UnixTicks / TimeSpan::PerDay;

int64_t TicksOf(int year, int month, int day) {
  using namespace std::chrono;
  auto date = year_month_day(std::chrono::year(year), std::chrono::month(month), std::chrono::day(day));
  // The plain numbers are checked too, since chrono's month and day hold only small values and 257
  // could pass as 1. `ok` then catches days such as 30 February.
  if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > 31 || !date.ok()) {
    throw OutOfRange(fmt::format("there is no date {}-{}-{}", year, month, day));
  }
  return (sys_days(date).time_since_epoch().count() + UnixDays) * TimeSpan::PerDay;
}

int64_t TicksOfTime(int hour, int minute, int second, int millisecond) {
  auto in = [](int value, int end) { return value >= 0 && value < end; };
  if (!in(hour, 24) || !in(minute, 60) || !in(second, 60) || !in(millisecond, 1000)) {
    throw OutOfRange(fmt::format("there is no time {}:{}:{}.{}", hour, minute, second, millisecond));
  }
  return hour * TimeSpan::PerHour + minute * TimeSpan::PerMinute + second * TimeSpan::PerSecond +
         millisecond * TimeSpan::PerMillisecond;
}
}

Date::Date(int64_t ticks) : ticks(ticks) {
  if (ticks < 0 || ticks >= End) throw OutOfRange("a date lies between the years 1 and 9999");
}

Date::Date(int year, int month, int day, int hour, int minute, int second, int millisecond)
    : ticks(TicksOf(year, month, day) + TicksOfTime(hour, minute, second, millisecond)) {}

Date Date::FromUnix(int64_t milliseconds) {
  // Clamped first, so that a wild number from outside cannot wrap around into a date.
  constexpr int64_t limit = End / TimeSpan::PerMillisecond;
  return Date(std::clamp(milliseconds, -limit, limit) * TimeSpan::PerMillisecond + UnixTicks);
}

// A longer span leaves the range from any date, so clamping changes no result, but it keeps the
// sum within 64 bits, where the constructor can refuse it.
Date Date::operator+(TimeSpan span) const { return Date(ticks + std::clamp(span.Ticks(), -End, End)); }

std::chrono::year_month_day Date::Calendar() const {
  return std::chrono::sys_days(std::chrono::days(ticks / TimeSpan::PerDay - UnixDays));
}

int Date::Year() const { return static_cast<int>(Calendar().year()); }
int Date::Month() const { return static_cast<int>(static_cast<unsigned>(Calendar().month())); }
int Date::Day() const { return static_cast<int>(static_cast<unsigned>(Calendar().day())); }
// Day 0, 0001-01-01, is a Monday, hence the 1; 1970-01-01 is day 719162 and gives 4, Thursday.
int Date::Weekday() const { return static_cast<int>((ticks / TimeSpan::PerDay + 1) % 7); }

std::string Date::Text(std::string_view pattern) const {
  std::string out;
  while (!pattern.empty()) {
    auto width = std::min(pattern.find_first_not_of(pattern[0]), pattern.size());
    int part = -1;
    switch (pattern[0]) {
      case 'y': part = width <= 2 ? Year() % 100 : Year(); break;
      case 'M': part = Month(); break;
      case 'd': part = Day(); break;
      case 'H': part = Hour(); break;
      // Midnight and noon are 12: 0 gives 11 % 12 + 1 = 12, and 13 gives 24 % 12 + 1 = 1.
      case 'h': part = (Hour() + 11) % 12 + 1; break;
      case 'm': part = Minute(); break;
      case 's': part = Second(); break;
      case 'f':
        // Cuts and does not round: "fff" divides by 10^4, so 421'000 ticks give 42, written "042".
        part = static_cast<int>(ticks % TimeSpan::PerSecond /
                                static_cast<int64_t>(std::pow(10, 7 - std::min<size_t>(width, 7))));
        break;
    }
    if (part < 0) {
      out.append(pattern, 0, width);
    } else {
      fmt::format_to(std::back_inserter(out), "{:0{}}", part, width);
    }
    pattern.remove_prefix(width);
  }
  return out;
}
