/*
 * Shows either the reward of one NPC or the time left until it, and passes a press on the button
 * on to HomeLandData. DoOpen settles npcId first, and OnClickGet later uses it.
 */
#include "features/home_land/decorations/HomeDressNpcRewardPage.h"

#include "base/Parse.h"
#include "data/common/Times.h"
#include "features/home_land/HomeLandData.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/ItemStrings.h"

static PageClass<HomeDressNpcRewardPage> dressNpcRewardPageEntry{"HomeDressNpcRewardPage", PopUp};

void HomeDressNpcRewardPage::DoOpen() {
  QXPage::DoOpen();
  const auto id = text::Parse<int>(Params().GetOr(std::string()));
  if (!id) return;
  npcId = *id;
  // Both times are in milliseconds; zero or less means that the reward is due.
  const int64_t left = HomeLandData::Instance().GetNpcNextRewardTime(npcId) - ServerTimerTool::CurrentUTCJavaTime();
  const bool isDue = left <= 0;
  rewardContent.SetActive(isDue);
  noRewardContent.SetActive(!isDue);
  if (isDue) {
    tips = T("dressNpcRewardTips1");
    const auto* row = tableHomeLandDressNpcDao.GetById(npcId);
    if (const auto reward = CommonMethod::ParseItemBase(FieldOr(row, &TableHomeLandDressNpc::reward, ""));
        !reward.empty()) {
      icon = *reward[0];
    }
  } else {
    constexpr int64_t minute = 60'000, hour = 60 * minute;
    // With 5,430,000 left this gives 1 hour and 30 minutes; seconds are dropped, so the last
    // 59,999 give 0 and 0.
    tips = T("dressNpcRewardTips2",
             CommonMethod::HourMinutesFormate(static_cast<int>(left / hour), static_cast<int>(left % hour / minute)));
  }
}

void HomeDressNpcRewardPage::OnClickGet() { HomeLandData::Instance().OnGetDressNpcReward(npcId); }
