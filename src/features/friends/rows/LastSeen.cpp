/*
 * Turns a login time in milliseconds into a text in whole days or hours, measured against the
 * server's clock.
 */
#include "features/friends/rows/LastSeen.h"

#include "framework/time/ServerTimerTool.h"
#include "tables/TableTextBlo.h"

std::string LastSeen(int64_t lastLoginTime) {
  if (lastLoginTime <= 0) return "";
  constexpr int64_t hour = 3'600'000, day = 24 * hour;
  const int64_t away = ServerTimerTool::CurrentUTCJavaTime() - lastLoginTime;
  // Units round down: 50 hours give 2 days and 90 minutes 1 hour, while exactly one hour is still
  // "justNow".
  if (away >= day) return T("lastLoginDays", away / day);
  return away > hour ? T("lastLoginHours", away / hour) : T("justNow");
}
