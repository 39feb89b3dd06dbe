#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// What this month's payments have earned, with the way to spend it.
class MonthPayRewardChange : public Component {
 public:
  void SetScore(int value);

 private:
  void OnClickMonthPayBtn();
  Ui<Button> monthPayBtn{this, "monthPayBtn", &MonthPayRewardChange::OnClickMonthPayBtn};
  Ui<Text> scoreText{this, "scoreText"};
  int score = 0;
};
