/*
 * Keeps the hero's worn equipment in slots where null means empty, answers lookups over the filled
 * ones and finds the refine master row they reach together.
 */
#include "data/heroes/HeroData.h"
#include "tables/TableEquipRefineMaster.h"

bool HeroData::IsHaveEmptyEquip() const { return std::ranges::find(equips, nullptr) != equips.end(); }

void HeroData::UpdateEquips(const EquipItems& items) {
  equips = {};
  for (size_t i = 0; i < std::min(items.size(), equips.size()); ++i) {
    equips[i] = std::make_shared<EquipData>(items[i], this);
  }
}

// The matching slot gets a new object instead of an edit, so a pointer taken earlier still shows
// the old item; an unknown guid changes nothing.
void HeroData::UpdateEquip(const msg::Ref<msg::Item>& item) {
  for (auto& equip : equips) {
    if (!equip || equip->equipUid != item->itemGuid) continue;
    equip = std::make_shared<EquipData>(item, this);
    return;
  }
}

Equips HeroData::GetAllEquips() const {
  Equips worn;
  std::ranges::copy_if(equips, std::back_inserter(worn), [](const auto& equip) { return equip != nullptr; });
  return worn;
}
EquipItems HeroData::GetHeroEquipItems() const { return Each(GetAllEquips(), &EquipData::originalItem); }
std::shared_ptr<EquipData> HeroData::GetEquip(int64_t guid) const {
  return Find(GetAllEquips(), &EquipData::equipUid, guid);
}
std::shared_ptr<EquipData> HeroData::GetEquipByType(int type) const {
  return Find(GetAllEquips(), &EquipData::equipType, type);
}

int HeroData::GetRefineMasterActiveId() const {
  // Must come first, since the loop below dereferences every slot.
  if (IsHaveEmptyEquip()) return 0;
  int lowest = 100;
  bool allHero = true;
  for (const auto& equip : equips) {
    lowest = std::min(lowest, equip->refineLevel);
    allHero = allHero && equip->quality == EquipQuality::Hero;
  }
  const TableEquipRefineMaster* best = nullptr;
  // Refine levels 12, 9 and 15 give a lowest of 9; of rows asking 5, 8 and 10, the one asking 8
  // wins. No row reached gives 0.
  for (const auto* row : tableEquipRefineMasterDao.GetByOneIndex(allHero ? 2 : 1)) {
    if (row->refineLevel <= lowest && (!best || row->refineLevel > best->refineLevel)) best = row;
  }
  return best ? best->id : 0;
}
