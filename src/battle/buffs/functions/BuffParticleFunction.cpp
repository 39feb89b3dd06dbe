/*
 * Reads a buff's effects from its row into cells at init and plays them as the buff comes, acts
 * and goes. OnBuffInit is shared, while each subclass fills its cells in its own ReadCells. The
 * group version picks one cell by the number of stacks, and the dice version keeps a single cell
 * apart from the list.
 */
#include "battle/buffs/functions/BuffParticleFunction.h"

#include "battle/BattleViewManager.h"
#include "battle/buffs/OverlayBattleBuff.h"
#include "battle/presentation/ParticleCell.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "tables/TableBuffView.h"

void BuffParticleFunction::OnBuffInit(IBuff& owner) {
  IBuffFunction::OnBuffInit(owner);
  // Has to follow the base call, which sets the row that it reads.
  ReadCells();
}

// An effect needs its time and its place; bone and offset may be left out.
void BuffParticleFunction::ReadCells() {
  const TableBuffView& row = *dictData;
  // With columns of 3, 3 and 2 entries two effects are read and the third is dropped.
  const size_t count = std::min({row.BuffParticle.size(), row.BuffParticleType.size(), row.ParticleType.size()});
  for (size_t i = 0; i < count; ++i) {
    const auto cell = [&](std::span<const std::string_view> column) { return i < column.size() ? column[i] : ""; };
    buffParticleCells.push_back(BuffParticleCell::OfRow(row.BuffParticleType[i], row.ParticleType[i],
                                                        row.BuffParticle[i], cell(row.BuffParticleBoneName),
                                                        cell(row.BuffOffset)));
  }
}

void BuffGroupParticleFunction::ReadCells() {
  for (const int id : dictData->GroupBuffParticleId) {
    buffParticleCells.emplace_back(BuffParticleType::BUFF_LAST, BuffParticleMountType{dictData->GroupBuffParticleType},
                                   id, dictData->GroupBuffParticleBoneName,
                                   Battlefield::VectorOf(dictData->GroupBuffParticleOffset));
  }
}

void BuffGroupParticleFunction::Refresh() {
  // Cleared first, so that going from 2 stacks to 3 does not leave the effect for 2 playing.
  ClearAllLastBuffParticles();
  // The cast is unchecked, so this function may be added only to an OverlayBattleBuff.
  const size_t stacks = static_cast<OverlayBattleBuff*>(ownBuff)->overlayNum();
  // With 3 cells, 2 stacks play the second and 5 stacks the third; no stacks or no cells play
  // nothing.
  if (const size_t shown = std::min(stacks, buffParticleCells.size())) Play(buffParticleCells[shown - 1]);
}

void BuffRandomDiceFunction::ReadCells() {
  const TableBuffView& row = *dictData;
  diceParticleCell =
      BuffParticleCell::OfRow(row.DiceNumBuffParticleType, row.DiceNumParticleType, row.DiceNumBuffParticle,
                              row.DiceNumBuffParticleBoneName, row.DiceNumBuffOffset);
  // Asked for at init, ahead of the mount that plays it.
  BattleViewManager::Instance().LoadParticle(row.DiceNumBuffParticle);
}

void BuffRandomDiceFunction::OnBuffMount() {
  if (dynamic_cast<OverlayBattleBuff*>(ownBuff)) return;
  const BuffParticleCell& dice = *diceParticleCell;
  const FightBuffArgs* rolled = ownBuff->GetFightBuffArgs();
  if (!rolled) {
    PlayBuffCell(dice);
  } else {
    mounter().PlayParticle(dice.particleId, dice.boneName, true, dice.GetOffset(&mounter()), false,
                           BuffParticleCell::GetParticleDefaultLayer(dice.particleId),
                           rolled->argsExt.empty() ? "0" : rolled->argsExt);
  }
}
