#pragma once
#include "data/ships/ShipData.h"
#include "engine/lists/ScrollView.h"
#include "engine/widgets/Button.h"
#include "features/ships/cards/ShipSkillInfo.h"
#include "ui/texts/TimeLeftLabel.h"

struct TableShip;

// All about a kind of ship on one card, from which she can be built, received and sent to fight.
class ShipInfoItem : public Component {
 public:
  void SetShipInfo(const TableShip& row);
  void Refresh(std::shared_ptr<ShipData> ship);  // of this kind, in the building slot; or none
  void SetCanDragScrollRect(bool isCanDrag);

 private:
  void ClickBuild();
  void ClickGetShip();
  void ClickFightBtn();
  void TellRequirement();

  Ui<Text> shipName{this, "shipName"}, shipDesc{this, "shipDesc"}, levelTips{this, "levelTips"};
  UiList<Text> baseInfos{this, "baseInfos", 3}, shipAddInfos{this, "shipAddInfos", 6};
  Cell<ShipSkillInfo> skillItem{this, "skillItem"};
  Ui<Button> buildBtn{this, "buildBtn", &ShipInfoItem::ClickBuild};
  Ui<Button> receiveBtn{this, "receiveBtn", &ShipInfoItem::ClickGetShip};
  Ui<Button> fightBtn{this, "fightBtn", &ShipInfoItem::ClickFightBtn};
  Ui<TimeLeftLabel> timeText{this, "timeText"};
  Ui<ScrollView> scrollRect{this, "scrollRect"};
  Ui<Node> shadow{this, "shadow"};

  const TableShip* dict = nullptr;
  std::shared_ptr<ShipData> info;
};
extern template ClassInfo& ClassInfo::Of<ShipInfoItem>();
