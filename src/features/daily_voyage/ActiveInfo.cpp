/*
 * Joins the server's counts for an activity with the table row of its module; without a row the
 * defaults stay, and the voyage page leaves out whatever is still Unlisted.
 */
#include "features/daily_voyage/ActiveInfo.h"

#include "protocol/daily.h"
#include "tables/TableDailyActive.h"

ActiveInfo::ActiveInfo(const msg::DailyActiveBriefInfo& info)
    : dailyActivityModuleType(info.moduleIndex),
      totalTimes(info.totalTimes),
      leftTimes(info.leftTimes),
      activeVal(info.activeVal) {
  const auto* row = tableDailyActiveDao.GetById(dailyActivityModuleType);
  if (!row) return;
  maxActive = row->maxActive;
  isFirst = row->isFirst == 1;
  sort = row->sort;
  // "-1" means no kinds. Digits would skip the minus and report kind 1.
  if (row->types != "-1") rewardType = Digits(row->types);
  rewards = CommonMethod::ParseItemBase(row->showReward);
  bgRawImage = row->bgRawImage;
  titleImage = row->titleImage;
}

std::vector<int> ActiveInfo::Digits(std::string_view kinds) {
  std::vector<int> digits;
  for (const char letter : kinds) {
    // Anything else only separates, and "12" gives the kinds 1 and 2, not twelve.
    if (letter >= '0' && letter <= '9') digits.push_back(letter - '0');
  }
  return digits;
}
