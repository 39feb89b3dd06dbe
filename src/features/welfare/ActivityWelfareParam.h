#pragma once
#include <vector>

#include "protocol/Enumerations.h"

// How the welfare centre, "ActivityWelfarePage", is opened.
struct ActivityWelfareParam {
  int welfareType = msg::SortType::NONE;      // which family of activities it lists
  int openType = msg::ActivityType::Default;  // which of them it shows first
  bool hideTabs = false;
  std::vector<int> exceptTypes = {};
  int arg01 = 0, arg02 = 0;  // for the carnival's rewards
};
