/*
 * Fills a scrolling list with prizes. DoOpen turns the parameter into Prize entries, either from a
 * given item list as it stands or through Pool, which puts the high-rate ids before the rest of
 * the limited-buy table. The list then hands each entry to a PreviewEquipItem.
 */
#include "features/equipment/preview/FlashEquipPreviewPage.h"

#include "data/items/BagExtraFunction.h"
#include "data/items/ItemLooks.h"
#include "protocol/common.h"
#include "queries/TableEquipmentBlo.h"
#include "tables/TableLimitBuyEquip.h"

static PageClass<FlashEquipPreviewPage> flashEquipPreviewPageEntry{"FlashEquipPreviewPage", PopUp};

using msg::ItemBaseType::EQUIPMENT;

ItemPreviewParam FlashEquipPreviewPage::Sample() { return {.highRateIds = {410003, 440003}}; }

void PreviewEquipItem::SetItem(int id, int itemType, bool isOften) {
  highRate->SetActive(isOften);
  icon->InitItem(id, itemType, CommonIcon::NoCount, true);
  // The cell name comes first; the common name stands in when that is empty.
  const std::string name = BagExtraFunction::GetCellName(id, itemType);
  equipName = name.empty() ? CommonMethod::GetCommonName(id, itemType) : name;
}

void FlashEquipPreviewPage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<ItemPreviewParam>();
  std::vector<Prize> prizes;
  if (param.type == PreviewType::EQUIP) prizes = Pool(param.highRateIds);
  if (param.type == PreviewType::ITEM)
    for (const auto& item : param.itemList) prizes.push_back({item->id, item->type});
  list->Show(prizes,
             [](PreviewEquipItem& view, const Prize& prize) { view.SetItem(prize.id, prize.itemType, prize.isOften); });
}

// What is won more often comes first, then the best.
std::vector<FlashEquipPreviewPage::Prize> FlashEquipPreviewPage::Pool(const std::vector<int>& highRateIds) {
  std::vector<Prize> prizes;
  // These keep the caller's order and are all taken to be equipment.
  for (const int id : highRateIds) prizes.push_back({id, EQUIPMENT, true});
  std::vector<const TableLimitBuyEquip*> others;
  for (const auto* row : tableLimitBuyEquipDao)
    if (std::ranges::count(highRateIds, row->itemId) == 0) others.push_back(row);
  SortBy(others, [](const auto* row) {
    const auto* equip = row->itemType == EQUIPMENT ? TableEquipmentBlo::GetTableEquip(row->itemId) : nullptr;
    // Sorts by type, then by falling quality and suit, then by rising id. The minus signs reverse
    // the order: quality 5 becomes -5 and comes before -4. Rows without equipment data get 0 for
    // both.
    return std::tuple(row->itemType, equip ? -equip->equipQuality : 0, equip ? -equip->suitId : 0, row->itemId);
  });
  for (const auto* row : others) prizes.push_back({row->itemId, row->itemType});
  return prizes;
}
