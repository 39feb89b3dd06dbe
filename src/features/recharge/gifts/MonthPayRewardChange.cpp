/*
 * Shows a score and hands that same number to the page its button opens, which is why it is kept.
 */
#include "features/recharge/gifts/MonthPayRewardChange.h"

#include "ui/pages/PageManager.h"

static Class<MonthPayRewardChange> monthPayRewardChangeEntry{"MonthPayRewardChange"};

void MonthPayRewardChange::SetScore(int value) {
  score = value;
  scoreText = score;
}

void MonthPayRewardChange::OnClickMonthPayBtn() { OpenPage("RechargeMonthPayPage", score); }  // yet to come
