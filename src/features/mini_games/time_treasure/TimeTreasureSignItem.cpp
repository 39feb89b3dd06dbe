/*
 * Shows one day's rewards with their state and asks the server for them when the mark is pressed.
 * The reply is not handled here but by the sign page, which then fills its items again.
 */
#include "features/mini_games/time_treasure/TimeTreasureSignItem.h"

#include "network/Talk.h"
#include "protocol/activity.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"
#include "tables/TableTimeLimitTreasureReward.h"

static Class<TimeTreasureSignItem> timeTreasureSignItemEntry{"TimeTreasureSignItem"};

void TimeTreasureSignItem::SetData(const TableTimeLimitTreasureReward& day, int state) {
  // Both ids are kept because the request for the reward has to name them.
  rewardId = day.id;
  treasureId = day.type;
  const ItemList rewards = CommonMethod::ParseItemBase(day.reward);
  dayText = T("Activity_DayNum", day.day);
  content = rewards;
  highDouble.SetActive(rewards.size() > 1 && day.isHighReward == 1);
  marks = StepRewards(state);
  receiveBG.SetActive(StepRewards(state) == RewardState::Ready);
}

void TimeTreasureSignItem::ReceiveBtnOnClick() {
  Ask(msg::CSGetTimeLimitTreasureReward{.id = rewardId, .treasureType = treasureId});
}
