#pragma once
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// What the world's boss for teams brings, and how often it can be fought.
class TeamBossPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void UpdateRewards();

  Ui<Text> leftTimes{this, "leftTimes"};
  UiList<CommonIconCreateTools> rewards{this, "rewards", 3};  // of the simple one, the usual one and the hard one
};
