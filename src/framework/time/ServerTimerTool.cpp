#include "framework/time/ServerTimerTool.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "base/The.h"

static int64_t Zone() { return TheClock().ZoneOffset() * int64_t{1000}; }

void ServerTimerTool::Reset() {
  auto& tool = The<ServerTimerTool>();
  tool.distance = 0;
  tool.timeZone = 0;
}

void ServerTimerTool::CorrectTime(int64_t serverTime) {
  // A wild stamp would make every later reading throw. A year is left for the clock to run on.
  static const int64_t first = Date(2, 1, 1).Unix(), last = Date(9999, 1, 1).Unix();
  if (serverTime < first || serverTime > last) return Log::Warning("the server says that it is {} ms", serverTime);
  auto& tool = The<ServerTimerTool>();
  tool.distance = serverTime - ClientUtcJavaTime();
  tool.timeZone = Zone();
}

int64_t ServerTimerTool::CurrentUTCJavaTime() { return ClientUtcJavaTime() + The<ServerTimerTool>().distance; }
int64_t ServerTimerTool::CurrentJavaTime() { return CurrentUTCJavaTime() + Zone(); }
Date ServerTimerTool::CurrentUTCTime() { return Date::FromUnix(CurrentUTCJavaTime()); }
Date ServerTimerTool::CurrentTime() { return Date::FromUnix(CurrentJavaTime()); }

int64_t ServerTimerTool::ClientUtcJavaTime() { return TheClock().UnixMilliseconds(); }
int64_t ServerTimerTool::ClientJavaTime() { return ClientUtcJavaTime() + Zone(); }
int64_t ServerTimerTool::UnixTime() { return ClientUtcJavaTime() / 1000; }

Date ServerTimerTool::Java2CSTimeLocale(int64_t time) { return Date::FromUnix(time + The<ServerTimerTool>().timeZone); }
