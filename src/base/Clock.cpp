/*
 * Serves frame times, which `Advance` moves, and real times, which come from the system until
 * `Drive` is called. From then on real time is the sum of the seconds advanced, unaffected by
 * `scale`.
 */
#include "base/Clock.h"

#include <ctime>

double Clock::Real() const {
  if (driven) return drivenReal;
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

int64_t Clock::UnixMilliseconds() const {
  // After `Drive(1000, 0)` and `Advance(0.5)` this gives 1000 + 500 = 1500.
  if (driven) return drivenUtc + static_cast<int64_t>(drivenReal * 1000);
  using namespace std::chrono;
  return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

int Clock::ZoneOffset() const {
  if (driven) return drivenZone;
  const time_t now = std::time(nullptr);
  tm local{};
  localtime_r(&now, &local);
  return static_cast<int>(local.tm_gmtoff);
}

void Clock::Advance(double seconds) {
  ++frame;
  unscaledDelta = static_cast<float>(seconds);
  delta = static_cast<float>(seconds * scale);
  unscaledTime += seconds;
  time += seconds * scale;
  drivenReal += seconds;
}

void Clock::Drive(int64_t unixMilliseconds, int zoneOffsetSeconds) {
  // `Advance` adds to this even before driving, so it has to start again from zero.
  drivenReal = 0;
  drivenUtc = unixMilliseconds;
  drivenZone = zoneOffsetSeconds;
  driven = true;
}

Clock& TheClock() {
  static Clock clock;
  return clock;
}
