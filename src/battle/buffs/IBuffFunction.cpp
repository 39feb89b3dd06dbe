/*
 * Ties a function to its buff and that buff's row, and reaches the unit through the buff.
 */
#include "battle/buffs/IBuffFunction.h"

#include "battle/units/BattleHero.h"
#include "queries/TableBuffBlo.h"

void IBuffFunction::OnBuffInit(IBuff& owner) {
  ownBuff = &owner;
  dictData = TableBuffBlo::GetTableBuffViewByBuffId(owner.buffId);
}

BattleHero& IBuffFunction::mounter() const { return *ownBuff->mounter; }
