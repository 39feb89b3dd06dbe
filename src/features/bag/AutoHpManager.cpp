#include "features/bag/AutoHpManager.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "data/items/BagData.h"
#include "data/player/StaticData.h"
#include "features/automatic_play/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableItem.h"
#include "tables/TableSceneBuff.h"

static const LoginDataEntry<AutoHpManager> autoHpManagerEntry;

namespace {
struct Healing {
  HpItemType type = HpItemType::NONE;
  int value = 0;
};

int Points(std::string_view text) { return ToInt<int>(text::ParseOr(text, 0.0)); }
int Percents(std::string_view text) { return ToInt<int>(std::round(text::ParseOr(text, 0.0) * 100)); }

Healing HealingOf(const TableItem& row) {
  constexpr int healsPart = 1001, healsPoints = 1002, givesBuff = 1011, healingBuff = 4;
  if (row.function == healsPart) return {HpItemType::HP_PER, Percents(row.extendParams)};
  if (row.function == healsPoints) return {HpItemType::HP_VAL, Points(row.extendParams)};
  if (row.function != givesBuff) return {};
  const TableSceneBuff* buff = tableSceneBuffDao.GetById(Points(row.extendParams));
  if (!buff || buff->buffType != healingBuff) return {};
  if (!buff->valueEffect.empty()) return {HpItemType::BUF_VAL, Points(buff->valueEffect)};
  if (!buff->basePercentEffect.empty()) return {HpItemType::BUF_PER, Percents(buff->basePercentEffect)};
  return {};
}
}

void AutoHpManager::Reset() {
  autoHpSetting.clear();
  selectedItemId = noItem;
  usedItem = nullptr;
}

void AutoHpManager::Initialize() {
  UnInitialize();
  On(CommonEvent::UPDATE_AUTOHP_ITEM_BAGCELL, &AutoHpManager::OnItemUse);
  selectedItemId = noItem;
}

void AutoHpManager::OnItemUse(const std::shared_ptr<BagCell>& cell) {
  if (cell && cell->Holds(selectedItemId, msg::ItemBaseType::ITEM)) usedItem = cell;
}

std::vector<HpItem> AutoHpManager::GetPlayerHpItems() const {
  std::vector<HpItem> items;
  for (const auto& cell : Bag().CellsOf(msg::BagType::CUSTOM_ITEM_BAG)) {
    if (!cell->isFill || cell->cellInfo->itemType != msg::ItemBaseType::ITEM) continue;
    const TableItem* row = tableItemDao.GetById(cell->cellInfo->itemId);
    if (!row || row->autoUse != 1 || Find(items, &HpItem::ItemId, row->itemId)) continue;
    const auto [type, value] = HealingOf(*row);
    const int64_t count = Root().GetItemCountById(row->itemId, msg::ItemBaseType::ITEM);
    items.push_back({row->itemId, type, count, value, row->sort, row->quality});
  }
  return items;
}
