#pragma once
#include "network/Talk.h"
#include "protocol/daily.h"

// What there is to do each day.
class DailyActivityManager {
 public:
  static void RequestDailyActivityList() { Ask(msg::CSGetDailyActivityList{}); }
};
