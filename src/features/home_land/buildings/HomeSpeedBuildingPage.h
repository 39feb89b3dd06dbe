#pragma once
#include "features/home_land/buildings/HomeBuildingInfo.h"
#include "features/home_land/buildings/HomeSpeedBuildingItem.h"
#include "ui/pages/QXPage.h"

// Items shorten what is under way on a plot. It closes once that is done.
class HomeSpeedBuildingPage : public QXPage {
 public:
  static int Sample();
  void DoOpen() override;

 private:
  void UpdatePageData(int changedGrid);

  Ui<HomeBuildingInfo> buildingInfo{this, "buildingInfo"};
  Cell<HomeSpeedBuildingItem> pref{this, "pref"};
  Ui<Node> noItems{this, "noItems"};
  int gridId = 0;
};
