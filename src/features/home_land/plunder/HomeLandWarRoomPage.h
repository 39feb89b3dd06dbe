#pragma once
#include "features/home_land/buildings/HomeLandBuildingDetailPage.h"
#include "features/home_land/plunder/HomeLandWarRoomCell.h"

// The formations that defend the player's home; the war house's level says how many there are.
class HomeLandWarRoomPage : public HomeLandBuildingDetailPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void ReceivedHomeLandWarHouseInfo(const msg::SCHomeLandWarHouseInfo& house);

  Ui<Text> defenceFaildEnergy{this, "defenceFaildEnergy"};
  Cell<HomeLandWarRoomCell> cell{this, "cell"};
};
