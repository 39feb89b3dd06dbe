#pragma once
#include "engine/widgets/Button.h"
#include "features/heroes/CostItemCell.h"
#include "features/heroes/materials/FragItemData.h"

// A slot for a card of fragments or souls.
class HeroSurpassAddItemBtn : public CostItemCell {
 public:
  void LoadCell(int itemId, int count, FragType type);
  void Empty() { LoadCell(CostItemCell::Empty, 0, FragType::soul); }

  Ui<Button> slotBtn{this, "slotBtn"};

 private:
  Ui<Node> fragGraph{this, "fragGraph"};
};
