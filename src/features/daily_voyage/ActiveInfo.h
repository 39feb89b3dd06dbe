#pragma once
#include "tables/ItemStrings.h"

namespace msg {
struct DailyActiveBriefInfo;
}

// An activity of the day, as the voyage page lists it.
struct ActiveInfo {
  static constexpr int Unlisted = -1;

  explicit ActiveInfo(const msg::DailyActiveBriefInfo& info);

  int dailyActivityModuleType, totalTimes, leftTimes;  // a DailyActivityModuleType; without a total there is no limit
  int activeVal, maxActive = 0;                        // points of today
  bool isFirst = false;                                // on the first tab
  int sort = Unlisted;                                 // also without a row
  std::vector<int> rewardType;                         // the kinds that the filter offers
  ItemList rewards;
  std::string_view bgRawImage, titleImage;

  bool isActivityFinished() const { return leftTimes < 1 && totalTimes > 0; }
  bool CanBePlayed() const { return leftTimes > 0 || totalTimes == 0; }

  static std::vector<int> Digits(std::string_view kinds);  // "0,2|4": each kind is one digit
};
