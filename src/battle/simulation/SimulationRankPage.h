#pragma once
#include "battle/simulation/UIRankItemInfo.h"
#include "engine/lists/InfiniteList.h"
#include "ui/pages/QXPage.h"

// Who has dealt the team boss the most damage.
class SimulationRankPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void ReciveRankData();

  UiList<TopThreeCell> top3Cell{this, "top3Cell"};
  Ui<InfiniteList> scroll{this, "scroll"};
  Ui<UIRankItemInfo> myInfo{this, "myInfo"};
};
