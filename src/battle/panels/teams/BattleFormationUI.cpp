/*
 * Draws one camp as a small map, with a cell for each hero. Init clears the old cells and feeds in
 * the heroes of its side; later updates take the same path, which finds or creates the cell,
 * places it and sets its alive or dead mark.
 */
#include "battle/panels/teams/BattleFormationUI.h"

#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/BattleHero.h"
#include "engine/layout/Rect.h"

void BattleFormationUI::Init(const BattleViewCtrl& viewCtrl, FightCampEnum side) {
  Clear();
  camp = side;
  for (BattleHero* hero : viewCtrl.GetBattleHeros(side)) OnBattleHeroInfoUpdate(*hero);
}

BattleFormationCell* BattleFormationUI::GetCellByHero(BattleHero& hero) {
  // Heroes of the other camp get no cell, and callers must expect null.
  if (hero.camp != camp) return nullptr;
  for (BattleFormationCell* cell : curCells) {
    if (cell->bindHero.Get() == &hero) return cell;
  }
  BattleFormationCell* cell = curCells.emplace_back(cellPrefab.Copy());
  cell->bindHero = hero;
  return cell;
}

void BattleFormationUI::OnBattleHeroInfoUpdate(BattleHero& hero) {
  BattleFormationCell* cell = GetCellByHero(hero);
  if (!cell) return;
  const float forwards = camp == FightCampEnum::Left ? 1 : -1;
  // Column 1, row 1 is the centre. Column 0, row 2 gives (1, -1) on the left side and, mirrored,
  // (-1, -1) on the other.
  const Vec2 place{static_cast<float>(1 - hero.fPosition.col) * forwards, static_cast<float>(1 - hero.fPosition.row)};
  cell->node.rect->SetAnchored(place * cellSize);
  cell->aliveObj.SetActive(hero.isAlive);
  // A dead summoned hero shows neither mark.
  cell->deadObj.SetActive(!hero.isAlive && !hero.IsSummon());
}

void BattleFormationUI::Reset() {
  Clear();
  BattleUIBaseModule::Reset();
}

void BattleFormationUI::Clear() {
  for (BattleFormationCell* cell : std::exchange(curCells, {})) DestroyNow(&cell->node);
}
