/*
 * Draws one part with its picture, its count and two marks for what can be done with it. The click
 * callback decides the mode: without one the button is dead and neither count nor marks are set.
 * SetItem stores part and callback first, because Refresh works from them.
 */
#include "features/ships/parts/ShipPartInfoItem.h"

#include "data/player/PlayerData.h"
#include "features/ships/parts/CombineItemManager.h"
#include "features/ships/parts/ShipParts.h"
#include "queries/TableItemBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableLifeSkillDecompose.h"

static Class<ShipPartInfoItem> shipPartInfoItemEntry{"ShipPartInfoItem"};

void ShipPartInfoItem::SetItem(const msg::ItemBase& item, OnClick onClick) {
  data = item;
  clickItemFunc = std::move(onClick);
  button->SetInteractable(bool(clickItemFunc));
  select.SetActive(false);
  const auto* row = TableItemBlo::GetTableItem(data.id);
  if (row) shipPartName = std::string(row->name);
  icon->Refresh(data, CommonIcon::NoCount, false);
  Refresh();
}

void ShipPartInfoItem::Refresh() {
  SyncItemNum();
  CheckEffect();
}

void ShipPartInfoItem::SyncItemNum() {
  if (!clickItemFunc) return;
  int64_t owned = ShipParts::CountOf(data.id);
  // A limit of 0 or less means no cap. With a limit of 999, 1200 owned shows as 999.
  if (TableConfig::shipPartsMaxCount > 0) owned = std::min<int64_t>(owned, TableConfig::shipPartsMaxCount);
  // A positive num is the amount needed and is shown beside the owned one; otherwise the owned
  // count stands alone.
  if (data.num > 0) {
    icon->SetNumStytle(owned, data.num);
  } else {
    icon->SetNumText(std::to_string(owned));
  }
}

void ShipPartInfoItem::CheckEffect() {
  const auto* rule = ShipParts::DecomposeOf(data.id);
  const auto skill = Me().GetLifeSkillByType(msg::LifeSkillType::LIFE_COMPOSE_SHIP);
  const bool asks = bool(clickItemFunc);
  // The two marks exclude each other, since a part with a rule for taking apart isn't marked as
  // one to make. The second also needs the skill at the rule's level and at least one part in
  // hand.
  effects[0].SetActive(asks && !rule && CombineItemManager::CheckCanCombineShipItem(data.id));
  effects[1].SetActive(asks && rule && skill && skill->level >= rule->skillLevel && ShipParts::CountOf(data.id) > 0);
}

template ClassInfo& ClassInfo::Of<ShipPartInfoItem>();
