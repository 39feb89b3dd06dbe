/*
 * Checks the server's current time against a span.
 */
#include "features/pvp/ladder_war/LadderWarBaseInfo.h"

#include "framework/time/ServerTimerTool.h"

bool LadderWarBaseInfo::IsBetween(int64_t start, int64_t end) {
  const int64_t now = ServerTimerTool::CurrentUTCJavaTime();
  // Both ends are excluded: at exactly raceStartTime it is neither bet time nor race time.
  return start < now && now < end;
}
