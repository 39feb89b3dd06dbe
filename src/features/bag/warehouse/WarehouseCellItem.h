#pragma once
#include "data/items/BagContainer.h"
#include "engine/templates/Ui.h"
#include "features/equipment/EquipInfoParam.h"
#include "framework/events/GameEvent.h"
#include "ui/buttons/UGUIMultiClickButton.h"
#include "ui/icons/CommonIcon.h"

class WarehousePage;

// A cell of a storage, or of the bag beside it. One click tells what it holds, two move it to the other side.
class WarehouseCellItem : public Component {
 public:
  using CellData = std::shared_ptr<BagCell>;

  void SetWarehourseCell(const CellData& cell, BagSide side, WarehousePage& page);  // empty for none

 private:
  void SingleClick();
  void DoubleClick();
  void Report(GameEvent<bool, CellData, WarehousePage*> event);
  bool CanStore() const { return !cellData->isFill || cellData->cellInfo->canMoveToWarehourse; }

  Ui<UGUIMultiClickButton> clicks{this, "clicks"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> lockObj{this, "lockObj"};
  CellData cellData;
  BagSide bagSide = BagSide::LeftSide;
  Handle<WarehousePage> page;
};
