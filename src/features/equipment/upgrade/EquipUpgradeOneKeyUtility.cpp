/*
 * Works out how far a piece can rise in one go and what that costs. GetOneKeyAimLevel walks the
 * steps above the piece's level and spends a copy of the player's stock until a step cannot be
 * paid. The two cost functions call it again and add up the steps to that level, so their answers
 * follow the stock at the time of the call.
 */
#include "features/equipment/upgrade/EquipUpgradeOneKeyUtility.h"

#include "base/Find.h"
#include "base/Log.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/equipment/upgrade/EquipUpgradeUtility.h"
#include "protocol/common.h"
#include "tables/TableEquipLevelUpdate.h"

using namespace EquipUpgradeUtility;
using enum msg::ItemBaseType;

namespace {
bool IsGold(const msg::ItemBase& item) { return item.type == COIN3; }
int64_t Have(const msg::ItemBase& item) { return Root().GetItemCountById(item.id, item.type); }

// Calls `pay` with each level above the piece's own, up to `most`, until it answers false.
void ForEachStep(const EquipData& equip, int most, const std::function<bool(const TableEquipLevelUpdate&)>& pay) {
  for (const auto* row : tableEquipLevelUpdateDao) {
    // Type 1 rows raise a level; the table also holds promotions. Steps come in table order and
    // the caller takes the last one paid as the highest, so the rows must rise by level.
    if (row->updateType != 1 || row->level <= equip.equipLevel || row->level > most) continue;
    if (!pay(*row)) return;
  }
}
}

ItemList EquipUpgradeOneKeyUtility::GetAimLevelCostItem(int level, int equipType) {
  const auto* step = GetByLevel(level);
  if (!step) {
    Log::Warning("aimLv is{}", level);
    return {};
  }
  return All(CommonMethod::ParseItemBase(GetCost(step, equipType)), [](const auto& item) { return !IsGold(item); });
}

msg::Ref<msg::ItemBase> EquipUpgradeOneKeyUtility::GetAimLevelCostMoney(int level, int equipType) {
  const auto* step = GetByLevel(level);
  return step ? Last(All(CommonMethod::ParseItemBase(GetCost(step, equipType)), IsGold)) : nullptr;
}

int EquipUpgradeOneKeyUtility::GetOneKeyAimLevel(const EquipData& equip) {
  // A worn piece is held to the lower of the player's and the wearer's level, an unworn one to the
  // player's alone.
  const int cap = equip.owner ? std::min(Me().level, equip.owner->level) : Me().level;
  const int next = equip.equipLevel < cap ? GetAimNextLv(equip) : -1;
  if (next == -1) return -1;

  std::map<int, int64_t> materials;  // only what the next level takes can hold the player back
  for (const auto& item : GetAimLevelCostItem(next, equip.equipType)) materials[item->id] = Have(*item);
  int64_t funds = Root().GetItemCountById(0, COIN2) + Root().GetItemCountById(0, COIN3);  // one purse

  int reached = equip.equipLevel;
  ForEachStep(equip, INT_MAX, [&](const TableEquipLevelUpdate& step) {
    const auto gold = GetAimLevelCostMoney(step.level, equip.equipType);
    // With 500 in the purse and steps of 200, 250 and 100 it falls to 300, 50 and -50, so the
    // third step ends the walk.
    if (!gold || (funds -= gold->num) < 0) return false;
    for (const auto& item : GetAimLevelCostItem(step.level, equip.equipType)) {
      const auto left = materials.find(item->id);
      if (left != materials.end() && (left->second -= item->num) < 0) return false;
    }
    reached = step.level;
    return true;
  });
  // The walk itself knows no cap, so its result is cut to it: cap 12 and means for 15 give 12.
  return reached == equip.equipLevel ? -1 : std::min(cap, reached);
}

ItemList EquipUpgradeOneKeyUtility::GetOneKeyCostItems(const EquipData& equip) {
  const int aim = GetOneKeyAimLevel(equip);
  ItemList costs = GetAimLevelCostItem(aim, equip.equipType);
  std::map<int, int64_t> sums;
  ForEachStep(equip, aim, [&](const TableEquipLevelUpdate& step) {
    for (const auto& item : GetAimLevelCostItem(step.level, equip.equipType)) sums[item->id] += item->num;
    return true;
  });
  // The last step names the items, and the sums replace its own amounts. They are added in 64 bits
  // and held to INT_MAX to fit an int.
  for (const auto& item : costs) item->num = static_cast<int>(std::min<int64_t>(sums[item->id], INT_MAX));
  return costs;
}

int64_t EquipUpgradeOneKeyUtility::GetOneKeyCostMoney(const EquipData& equip) {
  int64_t sum = 0;
  ForEachStep(equip, GetOneKeyAimLevel(equip), [&](const TableEquipLevelUpdate& step) {
    const auto gold = GetAimLevelCostMoney(step.level, equip.equipType);
    sum += gold ? gold->num : 0;
    // A step without gold ends the sum, just as it ends the walk in GetOneKeyAimLevel.
    return gold != nullptr;
  });
  return sum;
}
