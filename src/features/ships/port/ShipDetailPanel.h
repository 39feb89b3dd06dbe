#pragma once
#include "engine/text/Text.h"
#include "features/ships/cards/ShipSkillInfo.h"
#include "features/ships/port/ShipPortTabBase.h"

struct TableShip;

struct ShipAttributeLine : Component {
  Ui<Text> buffText{this, "buffText"};
};

// What a ship does for her crew, at her level or, on a card of the factory, as she is built.
class ShipDetailPanel : public ShipPortTabBase {
 public:
  void InitData() override;
  void InitDict(const TableShip& row);

 private:
  void SetShipProps(std::string_view propList);
  void SetSkillPanels(int shipId, int level);

  Ui<Text> nameText{this, "nameText"}, shipDescText{this, "shipDescText"};
  Cell<ShipAttributeLine> shipAddCell{this, "shipAddCell"};
  Cell<ShipSkillInfo> shipSkillPerfab{this, "shipSkillPerfab"};
  Ui<Text> shipSpeedText{this, "shipSpeedText"}, warehouseText{this, "warehouseText"},
      shipFoodText{this, "shipFoodText"};
  Ui<Node> NotGetTip{this, "NotGetTip"}, porpnumPanel{this, "porpnumPanel"};
};
extern template ClassInfo& ClassInfo::Of<ShipDetailPanel>();
