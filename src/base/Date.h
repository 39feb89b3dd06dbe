#pragma once
#include <chrono>
#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

// A length of time in ticks of 100 ns; may be negative. Its parts cut toward zero: 90 minutes are `Hours()` 1 and
// `Minutes()` 30, and `TotalMinutes()` 90.
class TimeSpan {
 public:
  static constexpr int64_t PerMillisecond = 10'000, PerSecond = 1000 * PerMillisecond, PerMinute = 60 * PerSecond,
                           PerHour = 60 * PerMinute, PerDay = 24 * PerHour;

  constexpr TimeSpan() = default;
  constexpr explicit TimeSpan(int64_t ticks) : ticks(ticks) {}
  template <class Number, class Unit>
  constexpr TimeSpan(std::chrono::duration<Number, Unit> time)
      : ticks(std::chrono::duration_cast<std::chrono::duration<int64_t, std::ratio<1, 10'000'000>>>(time).count()) {}
  static constexpr TimeSpan FromMilliseconds(int64_t value) { return TimeSpan(value * PerMillisecond); }
  static constexpr TimeSpan FromSeconds(double value) { return std::chrono::duration<double>(value); }

  constexpr int64_t Ticks() const { return ticks; }
  constexpr int Days() const { return static_cast<int>(ticks / PerDay); }
  constexpr int Hours() const { return static_cast<int>(ticks / PerHour % 24); }
  constexpr int Minutes() const { return static_cast<int>(ticks / PerMinute % 60); }
  constexpr int Seconds() const { return static_cast<int>(ticks / PerSecond % 60); }
  constexpr int Milliseconds() const { return static_cast<int>(ticks / PerMillisecond % 1000); }
  constexpr double TotalDays() const { return static_cast<double>(ticks) / PerDay; }
  constexpr double TotalHours() const { return static_cast<double>(ticks) / PerHour; }
  constexpr double TotalMinutes() const { return static_cast<double>(ticks) / PerMinute; }
  constexpr double TotalSeconds() const { return static_cast<double>(ticks) / PerSecond; }
  constexpr double TotalMilliseconds() const { return static_cast<double>(ticks) / PerMillisecond; }

  constexpr auto operator<=>(const TimeSpan&) const = default;
  constexpr TimeSpan operator-() const { return TimeSpan(-ticks); }
  constexpr TimeSpan operator+(TimeSpan other) const { return TimeSpan(ticks + other.ticks); }
  constexpr TimeSpan operator-(TimeSpan other) const { return TimeSpan(ticks - other.ticks); }

 private:
  int64_t ticks = 0;
};

// A day and time without a zone, in ticks of 100 ns from 0001-01-01 on. What leaves the years 1 to 9999 throws
// `OutOfRange`.
class Date {
 public:
  static constexpr int64_t UnixTicks = 621'355'968'000'000'000;  // 1970-01-01

  constexpr Date() = default;
  explicit Date(int64_t ticks);
  Date(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0);
  static Date FromUnix(int64_t milliseconds);

  int64_t Ticks() const { return ticks; }
  int64_t Unix() const { return (ticks - UnixTicks) / TimeSpan::PerMillisecond; }  // milliseconds, cut toward zero

  int Year() const;
  int Month() const;
  int Day() const;
  int Weekday() const;  // 0 is Sunday
  int Hour() const { return Time().Hours(); }
  int Minute() const { return Time().Minutes(); }
  int Second() const { return Time().Seconds(); }
  int Millisecond() const { return Time().Milliseconds(); }
  TimeSpan Time() const { return TimeSpan(ticks % TimeSpan::PerDay); }  // since midnight
  Date Midnight() const { return Date(ticks - ticks % TimeSpan::PerDay); }

  // Runs of y M d H h m s f are parts of the date, anything else stands for itself: "yyyy-MM-dd HH:mm:ss.fff".
  std::string Text(std::string_view pattern = "yyyy-MM-dd HH:mm:ss") const;

  auto operator<=>(const Date&) const = default;
  Date operator+(TimeSpan span) const;
  Date operator-(TimeSpan span) const { return *this + -span; }
  TimeSpan operator-(Date other) const { return TimeSpan(ticks - other.ticks); }

 private:
  int64_t ticks = 0;

  std::chrono::year_month_day Calendar() const;
};
