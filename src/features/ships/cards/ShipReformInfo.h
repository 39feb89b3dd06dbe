#pragma once
#include "data/ships/ShipData.h"
#include "engine/widgets/Button.h"
#include "features/ships/cards/ShipSkillInfo.h"

// A ship as she leaves the yard, and whether the player has one.
class ShipReformInfo : public Component {
 public:
  void SetShipInfo(int shipId);  // any of a kind
  void SetData(std::shared_ptr<ShipData> ship);
  void Refresh(std::shared_ptr<ShipData> ship);  // who may have begun to fight

 private:
  void Show(int shipId);
  void OnClickFightBtn();
  Routine Fight(int64_t guid);

  Ui<Text> shipName{this, "shipName"}, descText{this, "descText"}, buildText{this, "buildText"};
  UiList<Text> baseInfos{this, "baseInfos", 3}, shipAdds{this, "shipAdds", 6};
  Cell<ShipSkillInfo> skillItem{this, "skillItem"};
  Ui<Button> setFightBtn{this, "setFightBtn", &ShipReformInfo::OnClickFightBtn};
  std::shared_ptr<ShipData> data;
};
extern template ClassInfo& ClassInfo::Of<ShipReformInfo>();
