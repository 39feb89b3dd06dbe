#include "features/recharge/gifts/MonthPayRewardChange.h"

#include "features/town/buttons/TownAction.h"

static Class<MonthPayRewardChange> monthPayRewardChangeEntry{"MonthPayRewardChange"};

void MonthPayRewardChange::SetScore(int value) {
  score = value;
  scoreText = score;
}

void MonthPayRewardChange::OnClickMonthPayBtn() { OpenFeaturePage("RechargeMonthPayPage", score); }
