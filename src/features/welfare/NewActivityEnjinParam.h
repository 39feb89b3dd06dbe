#pragma once
#include <vector>

#include "protocol/Enumerations.h"

enum class ActivityEnjinType {
  None = 0,
  Welfare = 1,
  Hot = 2,
  Announce = 4,
  OnlyMonthLogin = 8,
  PhoneBinding = 16,
  InviteFriend = 32,
  OpenServerActivity = 64
};

// Where "NewActivityEnjinPage", the hub of welfare and offers, opens.
struct NewActivityEnjinParam {
  ActivityEnjinType type = ActivityEnjinType::None;
  int activityType = msg::ActivityType::Default;
  std::vector<int> exceptTypes = {};  // which it leaves out
  int arg01 = 0, arg02 = 0;           // the tab and the scrolled place of the first days' activities
};
