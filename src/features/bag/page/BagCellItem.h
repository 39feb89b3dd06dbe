/*
 * The view remembers the cell it was last given and passes it to clicked when pressed; what a
 * press means is left to the owner. Marking is the owner's decision too, and comes in with each
 * update.
 */
#pragma once
#include "data/items/BagContainer.h"
#include "engine/text/Text.h"
#include "ui/icons/CommonIcon.h"

class UIEffect;

// A place in the bag, as the bag's page shows it.
class BagCellItem : public Component {
 public:
  using CellData = std::shared_ptr<BagCell>;
  // A cell carries one mark at a time, so Exchanges takes the place of Selected.
  enum class Mark { None, Selected, Exchanges };

  void UpdateBagCell(const CellData& cell, Mark mark);
  const CellData& Cell() const { return cellData; }
  // The checks come in this order so that cellInfo is read only from a filled cell.
  bool Holds(int itemId) const { return cellData && cellData->isFill && cellData->cellInfo->itemId == itemId; }

  Callback<void(const CellData&)> clicked;

 private:
  void OnItemClick() { clicked(cellData); }
  void RefreshItem();
  void ShowLimit(int64_t until, bool isPrecious);
  void ShowGiftEffect(bool isGift);

  Ui<Button> cellBtn{this, "cellBtn", &BagCellItem::OnItemClick};
  Ui<Node> lockRoot{this, "lockRoot"}, showRoot{this, "showRoot"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameText{this, "nameText"};
  Ui<Node> sFlag{this, "sFlag"}, xianshiFlag{this, "xianshiFlag"}, guoqiFlag{this, "guoqiFlag"};
  Ui<Node> equipIdentify{this, "equipIdentify"}, itemLockObj{this, "itemLockObj"};
  Ui<Node> select{this, "select"}, exchanges{this, "exchanges"}, giftEffect{this, "giftEffect"};
  CellData cellData;
  std::shared_ptr<UIEffect> effectRes;
};
