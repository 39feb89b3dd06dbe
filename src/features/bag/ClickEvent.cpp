#include "features/bag/ClickEvent.h"

#include "common/Purchase.h"
#include "data/items/BagExtraFunction.h"
#include "data/items/ItemAmounts.h"
#include "features/bag/BagLogic.h"
#include "features/bag/Events.h"
#include "features/bag/ItemTipsPageParam.h"
#include "features/bag/page/BagPage.h"
#include "features/bag/recycling/RecycleCellItem.h"
#include "features/bag/warehouse/WarehousePage.h"
#include "features/equipment/EquipInfoParam.h"
#include "framework/core/Singleton_Enjin.h"
#include "queries/TableBagConfigBlo.h"
#include "ui/icons/CommonIcon.h"

static const LoginDataEntry<ClickEvent> clickEventEntry;

namespace {
bool HoldsEquipment(const BagCell& cell) { return cell.cellInfo->itemType == msg::ItemBaseType::EQUIPMENT; }
int OwnBagOf(const BagCell& cell) { return CommonMethod::GetItemBagType(cell.cellInfo->itemId); }

// Of a locked cell in a warehouse the player is told what opens it.
bool IsReachable(bool isBag, const BagCell& cell) {
  constexpr int cellsPerRow = 4;
  if (cell.isLock && !isBag) {
    const int row = cell.Index / cellsPerRow + 1;
    Tip(T("warehouseCellOpen", TableBagConfigBlo::GetWarehourseOpenVipLevel(cell.bagType, row)));
  }
  return !cell.isLock && cell.isFill;
}

void OpenEquipmentToMove(bool isBag, const BagCell& cell, int targetBag) {
  OpenPage("EquipInfoPage", EquipInfoParam{.equipGuid = cell.item->itemGuid,
                                           .btnStyle = ItemBtnStyle::WarehouseStyle,
                                           .bagType = cell.bagType,
                                           .bagIdx = cell.Index,
                                           .bagSide = isBag ? 1 : 0,
                                           .tarBagType = targetBag});
}

void OpenItemToMove(ItemTipsType type, ClickEvent::CellData cell, int bagType) {
  OpenPage("ItemTipsPage",
           ItemTipsPageParam{.itemTipsType = type, .bagCell = cell, .bagType = static_cast<msg::BagType>(bagType)});
}

Routine BuyCells(int bagType, int currency, int64_t price, int count, Callback<void(int)> resultAction) {
  if (!co_await Pay(currency, price)) co_return;
  if (const auto reply = co_await BagLogic::SendBuyMessage(bagType, count)) resultAction(reply->result);
}

void ShowNewStorage(msg::BagType storage, WarehousePage& page) {
  page.ClickWarehousePanel();
  page.RefreshLeftBagList([storage, strip = Handle<WarehouseMove>(page.houseMove)] {
    if (strip) strip->StartTweenDirector(storage - int{msg::BagType::COMMON_STORAGE_ONE});
    Log::Info("Move to {}", text::NameOf(storage));
  });
}

Routine BuyStorage(msg::BagType storage, Handle<WarehousePage> page, Handle<WarehousePanel> panel) {
  const auto price = TableBagConfigBlo::GetStorageNumber(storage);
  const MessageBox question{.title = T("storageBuyTitle"),
                            .content = T("storageBuyContent", T(fmt::format("warehouse{}", int{storage})),
                                         fmt::format("{} {}", price.number, price.currencyName)),
                            .destorySame = true,
                            .boxType = BoxType::TwoButtom};
  if (!co_await Confirm(question)) {
    if (page) page->ClickWarehousePanel();
    co_return;
  }
  if (!co_await Pay(price.currencyType, price.number)) co_return;
  const auto reply = co_await BagLogic::SendBuyStorage(storage);
  if (!reply || reply->result != BagLogic::Done) co_return;
  Tip(T("StrorageOpen", storage - int{msg::BagType::COMMON_STORAGE_ONE} + 1));
  if (panel) panel->RefreshPanel(true);
  if (page) ShowNewStorage(storage, *page);
}
}

void ClickEvent::Listen() {
  On(CommonEvent::WarehourseItemClick, &ClickEvent::WarehourseCellItemClick);
  On(CommonEvent::WarehourseDoubleClick, &ClickEvent::WarehourseCellItemDoubleClick);
  On(CommonEvent::BagBuyClickConfire, &ClickEvent::BagBuyCellConfire);
  On(CommonEvent::RecycleCellLongPressClick, &ClickEvent::RecycleLongPressClick);
  On(CommonEvent::WareHourseBuyClick, &ClickEvent::WarehourseBuyClick);
  On(CommonEvent::RecycleSingleClick, &ClickEvent::RecycleSingleClick);
  On(CommonEvent::ON_BAG_ITEM_TRIGGEREFFECT, &ClickEvent::ItemUseEffect);
}

void ClickEvent::WarehourseCellItemClick(bool isBag, CellData cell, WarehousePage* page) {
  if (!IsReachable(isBag, *cell)) return;
  const int target = isBag ? page->_curLeftBagType : page->_curRightBagType;
  if (HoldsEquipment(*cell)) return OpenEquipmentToMove(isBag, *cell, target);
  OpenItemToMove(isBag ? ItemTipsType::WarehoursePutItem : ItemTipsType::WarehourseGetOutItem, cell, target);
}

void ClickEvent::WarehourseCellItemDoubleClick(bool isBag, CellData cell, WarehousePage* page) {
  if (cell->isFill) BagLogic::SendCellMoveMessage(*cell, isBag ? page->_curLeftBagType : OwnBagOf(*cell));
}

void ClickEvent::WarehourseBuyClick(int curBagType, WarehousePage* page, WarehousePanel* panel) {
  CoroutineManager::Instance().Run(BuyStorage(static_cast<msg::BagType>(curBagType), page, panel));
}

void ClickEvent::BagBuyCellConfire(CellData cell, int64_t allPrice, int count,
                                   const Callback<void(int)>& resultAction) {
  const int currency = TableBagConfigBlo::GetBagCellPriceType(cell->bagType, cell->Index);
  Routine purchase = BuyCells(cell->bagType, currency, allPrice, count, resultAction);
  resultAction(-1);
  CoroutineManager::Instance().Run(std::move(purchase));
}

void ClickEvent::BagCellFilledClick(CellData cell) {
  auto* page = dynamic_cast<BagPage*>(PageManager::Instance().CurrentPage());
  if (page && IsReachable(true, *cell)) page->SelectOneItem(cell);
}

void ClickEvent::RecycleLongPressClick(bool /*isBag*/, CellData cell) {
  if (cell->isLock || !cell->isFill) return;
  if (HoldsEquipment(*cell)) return OpenPage("EquipInfoPage", cell->item);
  OpenPage("ItemTipsPage", ItemTipsPageParam{.itemTipsType = ItemTipsType::NormalInfoItem, .bagCell = cell});
}

void ClickEvent::RecycleSingleClick(bool isBag, CellData cell, RecycleCellItem*) {
  if (!IsReachable(isBag, *cell)) return;
  if (!isBag) {
    if (HoldsEquipment(*cell)) return OpenEquipmentToMove(false, *cell, OwnBagOf(*cell));
    return OpenItemToMove(ItemTipsType::RecycleGetOutItem, cell, cell->bagType);
  }
  const CellInfo& info = *cell->cellInfo;
  if (!info.canRecycle) return Tip(T("Can_ont_Sell", BagExtraFunction::GetCellName(info.itemId, info.itemType)));
  BagLogic::Instance().SetCellSelect(cell->key);
  EventManager::TriggerEvent(CommonEvent::FreshRecycle);
}

void ClickEvent::ItemUseEffect(CellData cell, CommonIcon* icon) {
  if (icon && icon->iconCDEffect) icon->iconCDEffect->SetCDEffectStyle(*cell);
}
