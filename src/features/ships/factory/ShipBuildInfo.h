#pragma once
#include "data/ships/ShipData.h"
#include "features/ships/parts/ShipPartInfoItem.h"
#include "ui/texts/TimeLeftLabel.h"

// What it takes to build a ship, and how far she is. One is built at a time.
class ShipBuildInfo : public Component {
 public:
  void Refresh(int shipId);
  void SyncItemNum();  // the player's things have changed

 private:
  void ShowCosts();
  void OnClickShipPart(ShipPartInfoItem& cell);
  void OnClickBuildBtn();
  void OnClickReceiveBtn();

  Cell<ShipPartInfoItem> shipPartPefab{this, "shipPartPefab"};
  Ui<Text> buildLevelText{this, "buildLevelText"}, buildTimeText{this, "buildTimeText"};
  Ui<Text> energyText{this, "energyText"}, getExpText{this, "getExpText"};
  Ui<Button> buildBtn{this, "buildBtn", &ShipBuildInfo::OnClickBuildBtn};
  Ui<Button> receiveBtn{this, "receiveBtn", &ShipBuildInfo::OnClickReceiveBtn};
  Ui<TimeLeftLabel> timeText{this, "timeText"};
  int shipId = 0;
  std::shared_ptr<ShipData> data;  // in the building slot
};
extern template ClassInfo& ClassInfo::Of<ShipBuildInfo>();
