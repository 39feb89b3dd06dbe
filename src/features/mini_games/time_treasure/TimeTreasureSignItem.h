#pragma once
#include "engine/text/Text.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/rewards/RewardMarks.h"

struct TableTimeLimitTreasureReward;

// What a day of a treasure gives.
class TimeTreasureSignItem : public Component {
 public:
  void SetData(const TableTimeLimitTreasureReward& day, int state);  // one of `StepRewards`

 private:
  void ReceiveBtnOnClick();

  Ui<Text> dayText{this, "dayText"};
  Ui<CommonIconCreateTools> content{this, "content"};
  Ui<Node> highDouble{this, "highDouble"};  // of a day that gives several things, and good ones
  Ui<Node> receiveBG{this, "receiveBG"};    // while it can be claimed
  Ui<RewardMarks> marks{this, "marks", &TimeTreasureSignItem::ReceiveBtnOnClick};
  int rewardId = 0, treasureId = 0;
};
