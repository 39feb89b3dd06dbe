#pragma once
#include "data/items/BagContainer.h"
#include "engine/templates/Ui.h"
#include "features/equipment/EquipInfoParam.h"
#include "ui/buttons/LongPressComponent.h"
#include "ui/icons/CommonIcon.h"

// A cell on either side of the page of recycling. A tap marks what lies in the bag, and a long press tells what it is.
class RecycleCellItem : public Component {
 public:
  using CellData = std::shared_ptr<BagCell>;

  void UpdateRecycleCell(const CellData& cell, BagSide side);  // empty for none

 private:
  void SingleClick();
  void OnLongPressClick();

  Ui<LongPressComponent> longPress{this, "longPress"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> lockObj{this, "lockObj"}, lockImage{this, "lockImage"}, unDentife{this, "unDentife"};
  Ui<Node> selectRoot{this, "selectRoot"}, selectObj{this, "selectObj"};
  CellData cellData;
  BagSide bagSide = BagSide::LeftSide;
};
