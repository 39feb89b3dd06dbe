/*
 * Lists the items that the reform row of the ship's level allows and keeps one of them chosen.
 * Refresh builds the cells and ends in Select, which marks the chosen cell and tells the owner.
 */
#include "features/ships/reform/ShipMaterialItemSelector.h"

#include "data/player/StaticData.h"
#include "features/bag/ItemTipsPageParam.h"
#include "queries/TableShipBlo.h"
#include "tables/ItemStrings.h"
#include "ui/pages/PageManager.h"

static Class<ShipMaterialItemSelector> shipMaterialItemSelectorEntry{"ShipMaterialItemSelector"};

void ShipMaterialItemSelector::Init(std::shared_ptr<ShipData> ship, Callback<void(int)> onSelectChange) {
  shipData = std::move(ship);
  onSelect = std::move(onSelectChange);
  selectId = 0;
}

void ShipMaterialItemSelector::Refresh() {
  const auto* row = TableShipBlo::GetTableShipReform(shipData->shipId, shipData->level);
  if (!row) return;
  const ItemList items = CommonMethod::ParseItemBase(row->itemUseLimit);
  // 0 means that nothing is chosen yet; an earlier choice survives a refresh.
  if (selectId == 0 && !items.empty()) selectId = items[0]->id;
  itemPref.Show(items, [this](SkillAdditionItem& cell, const auto& item) {
    cell.Init(item->id, Root().GetItemCountById(item->id, msg::ItemBaseType::ITEM),
              {this, &ShipMaterialItemSelector::OnItemClick}, item->id == selectId);
  });
  // Reports even an unchanged choice, so the owner can update its amounts after items were used.
  Select(selectId);
}

void ShipMaterialItemSelector::Select(int itemId) {
  selectId = itemId;
  curItem = nullptr;
  for (const auto& cell : itemPref.Shown()) {
    const bool isChosen = cell->GetItemId() == itemId;
    if (isChosen) {
      cell->Select();
    } else {
      cell->UnSelect();
    }
    if (isChosen) curItem = cell;
  }
  // An id that is not among the cells stays stored, but the owner is not told of it.
  if (curItem) onSelect(itemId);
}

void ShipMaterialItemSelector::OnItemClick(int itemId) {
  // The first click on an item chooses it, the next one opens its details.
  if (itemId != selectId) return Select(itemId);
  OpenPage("ItemTipsPage", ItemTipsPageParam{.itemTipsType = ItemTipsType::NormalInfoItem,
                                             .itemId = itemId,
                                             .itemBaseType = msg::ItemBaseType::ITEM});
}

template ClassInfo& ClassInfo::Of<ShipMaterialItemSelector>();
