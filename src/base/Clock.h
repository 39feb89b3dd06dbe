#pragma once
#include <atomic>
#include <chrono>
#include <cstdint>

// The one source of time. Nothing else reads the system clock or a frame's length, so tests can drive both.
class Clock {
 public:
  // The engine writes these once a frame. `scale` is what the game slows down or stops.
  double time = 0, unscaledTime = 0;
  float delta = 0, unscaledDelta = 0;
  float scale = 1;
  int64_t frame = 0;
  static constexpr float step = 0.02f;  // a physics step

  // These three may be read on any thread.
  double Real() const;  // seconds since the start, steady
  int64_t UnixMilliseconds() const;
  int ZoneOffset() const;  // seconds to add to UTC for the player's wall clock

  // A frame of `seconds` of real time begins.
  void Advance(double seconds);

  // From here on time only passes through `Advance`.
  void Drive(int64_t unixMilliseconds, int zoneOffsetSeconds = 0);
  void Release() { driven = false; }
  bool IsDriven() const { return driven; }

 private:
  std::atomic<bool> driven = false;
  std::atomic<int64_t> drivenUtc = 0;
  std::atomic<int> drivenZone = 0;
  std::atomic<double> drivenReal = 0;
  const std::chrono::steady_clock::time_point start = std::chrono::steady_clock::now();
};

Clock& TheClock();
