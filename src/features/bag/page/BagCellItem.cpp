/*
 * Draws one place in the bag as nothing, locked, empty or holding an item. UpdateBagCell makes
 * that choice and calls RefreshItem only for a filled, unlocked cell. The same view is given
 * different cells over time, so flags are set both on and off rather than only switched on.
 */
#include "features/bag/page/BagCellItem.h"

#include "features/bag/Events.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "ui/effects/UIEffectManager.h"

static Class<BagCellItem> bagCellItemEntry{"BagCellItem"};

void BagCellItem::UpdateBagCell(const CellData& cell, Mark mark) {
  cellData = cell;
  node.SetActive(cell != nullptr);
  if (!cell) return;
  const bool isShown = cell->isFill && !cell->isLock;
  lockRoot->SetActive(cell->isLock);
  showRoot->SetActive(isShown);
  select->SetActive(mark == Mark::Selected);
  // An empty cell can be selected, but only an item can carry the exchange mark.
  exchanges->SetActive(mark == Mark::Exchanges && isShown);
  if (isShown) RefreshItem();
}

void BagCellItem::RefreshItem() {
  const CellInfo& info = *cellData->cellInfo;
  const bool isEquipment = cellData->IsEquipment();
  // Equipment and single items show no number; a stack of 2 or more does.
  const bool hasNumber = !isEquipment && cellData->Count > 1;
  ShowLimit(info.itemActiveCD, info.preciousGoogs);
  ShowGiftEffect(info.itemSubType == msg::ItemSubType::GIFT);
  itemLockObj->SetActive(cellData->IsBind());
  equipIdentify->SetActive(isEquipment && cellData->item->equip && !cellData->IsIdentified());
  icon->Refresh(*cellData->item, hasNumber ? cellData->Count : CommonIcon::NoCount, false);
  nameText = info.itemName;
  if (!isEquipment) EventManager::TriggerEvent(CommonEvent::ON_BAG_ITEM_TRIGGEREFFECT, cellData, icon.Get());
}

// What does not last says so, in place of how precious it is.
void BagCellItem::ShowLimit(int64_t until, bool isPrecious) {
  // An until of 0 means no time limit. An item whose time equals the present moment already counts
  // as over.
  const bool isLimited = until > 0, isOver = isLimited && until <= ServerTimerTool::CurrentUTCJavaTime();
  sFlag->SetActive(!isLimited && isPrecious);
  xianshiFlag->SetActive(isLimited && !isOver);
  guoqiFlag->SetActive(isOver);
}

void BagCellItem::ShowGiftEffect(bool isGift) {
  giftEffect->SetActive(isGift);
  // The effect is started once and kept; after that, showing or hiding giftEffect is enough.
  if (isGift && !effectRes)
    effectRes = UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_BagBoxOpen, giftEffect.Get());
}
