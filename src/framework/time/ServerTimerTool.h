#pragma once
#include <atomic>

#include "base/Date.h"

// The server's time: what its stamps are compared with, since the device's clock may be days off. Stamps are "Java"
// times, milliseconds since 1970 UTC. Any thread may read.
class ServerTimerTool {
 public:
  static void Reset();
  static void CorrectTime(int64_t serverTime);  // the server's time right now

  static Date CurrentUTCTime();
  static Date CurrentTime();  // on the player's own clock face
  static int64_t CurrentUTCJavaTime();
  static int64_t CurrentJavaTime();

  // The device's own time, uncorrected: for round trips and local intervals only.
  static int64_t ClientJavaTime();
  static int64_t ClientUtcJavaTime();
  static int64_t UnixTime();  // seconds

  static Date Java2CSTime(int64_t time) { return Date::FromUnix(time); }
  static Date Java2CSTimeLocale(int64_t time);  // on the player's own clock face, as of the last correction
  static int64_t CSTime2Java(Date time) { return time.Unix(); }
  static TimeSpan GetTimeSpan(int64_t milliseconds) { return TimeSpan::FromMilliseconds(milliseconds); }

 private:
  std::atomic<int64_t> distance = 0, timeZone = 0;  // milliseconds
};
