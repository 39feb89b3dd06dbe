#pragma once
#include "data/LoginData.h"

struct BagCell;
class CommonIcon;
class RecycleCellItem;
class WarehousePage;
class WarehousePanel;

// Answers what the pages of bag, warehouse and recycling report of their cells. Each handler takes the arguments of
// its event; `isBag` says that the cell lies on the side of the bag.
class ClickEvent : public LoginData {
 public:
  using CellData = const std::shared_ptr<BagCell>&;

  static ClickEvent& Instance() { return Data<ClickEvent>(); }
  void Listen() override;

  void WarehourseCellItemClick(bool isBag, CellData cell, WarehousePage* page);
  void WarehourseCellItemDoubleClick(bool isBag, CellData cell, WarehousePage* page);
  void WarehourseBuyClick(int curBagType, WarehousePage* page, WarehousePanel* panel);
  // `resultAction` hears -1 at once, and later the server's result.
  void BagBuyCellConfire(CellData cell, int64_t allPrice, int count, const Callback<void(int)>& resultAction);
  void BagCellFilledClick(CellData cell);
  void RecycleLongPressClick(bool isBag, CellData cell);
  void RecycleSingleClick(bool isBag, CellData cell, RecycleCellItem* cellItem);
  void ItemUseEffect(CellData cell, CommonIcon* icon);
};
