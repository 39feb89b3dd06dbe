#pragma once
#include "tables/ItemStrings.h"

class EquipData;

// Raises a piece as far as its wearer, the player's materials and money allow.
namespace EquipUpgradeOneKeyUtility {
int GetOneKeyAimLevel(const EquipData& equip);  // -1: not even one level
ItemList GetOneKeyCostItems(const EquipData& equip);
int64_t GetOneKeyCostMoney(const EquipData& equip);

// Of one level.
ItemList GetAimLevelCostItem(int level, int equipType);
msg::Ref<msg::ItemBase> GetAimLevelCostMoney(int level, int equipType);  // none where it costs no gold
}
