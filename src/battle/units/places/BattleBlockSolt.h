#pragma once
#include "battle/BattleDisplay.h"
#include "battle/FPosition.h"

struct BlockItem;

// One place of one side's formation, taken or not.
struct BattleBlockSolt : FPosition {
  constexpr BattleBlockSolt(int fpId, FightCampEnum camp) : FPosition(fpId), camp(camp) {}
  BlockItem GetBlockItem() const;
  bool operator==(const BattleBlockSolt&) const = default;

  FightCampEnum camp;
};
