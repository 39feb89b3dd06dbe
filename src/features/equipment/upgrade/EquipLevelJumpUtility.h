#pragma once
#include "data/heroes/EquipData.h"
#include "features/equipment/upgrade/TableEquipLevelJumpBlo.h"

// Some pieces are won below the level that they are made for, and can jump to it.
namespace EquipLevelJumpUtility {
inline bool IsEquipCanLevelJump(int equipId) { return TableEquipLevelJumpBlo::HasEquipLevelJump(equipId); }
inline bool IsEquipLevelJumped(const EquipData& equip) {
  return equip.equipLevel < equip.useLevel && IsEquipCanLevelJump(equip.equipId);
}
}
