/*
 * Sorts a tap on the board by who stands on the cell and whether a piece is chosen already, then
 * carries it out through SetGridAction. Tapping a piece of the player that can still act chooses
 * it; with one chosen, taps walk, strike, aim a skill or drop the choice. Taps do nothing outside
 * the player's round, during a fight or while a target awaits its answer.
 */
#include "features/war_chess/Events.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/pages/WCHeroParam.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "framework/events/EventManager.h"

using enum msg::WarChessActionEnum;

void WCUnitOperateManager::OnGridClick(WCUnitGrid* gridLogic) {
  if (!gridLogic || !WarChess().IsPlayerRound() || WarChess().IsFighting || isLockOperate) return;
  WCUnitGrid& cell = *gridLogic;
  if (IsExsitOperateGrid()) return TapWithPiece(cell);
  if (!cell.IsHaveHero()) return SetGridAction(cell, ClickGridType::Reset);
  const bool isOwn = WarChess().IsPlayerCamp(cell.hero->camp);
  if (isOwn && cell.hero->IsCanOperate(false)) return SetGridAction(cell, ClickGridType::FirstGrid);
  Describe(*cell.hero);
  SetGridAction(cell, ClickGridType::Reset);
}

// One of the player's pieces is chosen already.
void WCUnitOperateManager::TapWithPiece(WCUnitGrid& cell) {
  const WCUnitHero& hero = *operateHero;
  // With a skill chosen a tap only aims: a cell that is no valid target changes nothing, rather
  // than dropping the piece.
  if (currOperate->operateType == ACTION_SKILL) return SetGridAction(cell, ClickGridType::SkillAttack);
  if (!cell.IsHaveHero()) {
    if (!hero.IsGridCanReach(cell)) return SetGridAction(cell, ClickGridType::Reset);
    if (hero.IsCanOperate(false) && hero.grid != &cell) SetGridAction(cell, ClickGridType::MoveGrid);
  } else if (cell.hero == &hero) {
    // The cell still lists the piece after a walk, so a tap on its old cell asks for the walk
    // back, while one where it really stands opens its panel.
    if (hero.grid == &cell) {
      Describe(hero);
    } else {
      SetGridAction(cell, ClickGridType::MoveGrid);
    }
  } else if (WarChess().IsPlayerCamp(cell.hero->camp)) {
    SetGridAction(cell, cell.hero->IsCanOperate(false) ? ClickGridType::FirstGrid : ClickGridType::Reset);
  } else {
    TapOnEnemy(cell);
  }
}

void WCUnitOperateManager::TapOnEnemy(WCUnitGrid& cell) {
  WCUnitGrid* from = nullptr;
  if (!operateHero->IsGridCanAttack(cell, from) || !operateHero->isCanAttack) {
    Describe(*cell.hero);
    return SetGridAction(cell, ClickGridType::Reset);
  }
  // Null or the piece's own cell is taken to mean that no walk is needed. Otherwise, from 15 for
  // an enemy on 16 gives two steps: the walk to 15, then the attack on 16, which waits for
  // OnMoveEnd.
  if (!from || operateHero->grid == from) return SetGridAction(cell, ClickGridType::NoramlAttack);
  SetGridAction(*from, ClickGridType::MoveGrid);
  SetGridAction(cell, ClickGridType::MoveToAttack);
}

void WCUnitOperateManager::Describe(const WCUnitHero& piece) {
  EventManager::TriggerEvent(CommonEvent::WC_OPEN_HERO_INFO_PANEL,
                             WCHeroParam{.heroId = piece.heroId,
                                         .heroGuid = piece.unitId,
                                         .level = piece.level,
                                         .hpPercent = piece.hpPercent(),
                                         .isPlayerCamp = WarChess().IsPlayerCamp(piece.camp)});
}

void WCUnitOperateManager::SetGridAction(WCUnitGrid& cell, ClickGridType type) {
  if (!WarChess().IsPlayerRound()) return;
  switch (type) {
    case ClickGridType::FirstGrid:
      // Takes back the earlier piece's unsent walk, which needs operateHero and the queue; Reset
      // clears both and must come second.
      ResetOperateQueue();
      Reset();
      SetFirstOperateGrid(&cell);
      WarChess().lastSelectHero = operateHero;
      if (operateHero) operateHero->OnGridClick();
      break;
    case ClickGridType::MoveGrid: SendMoveEvent(cell); break;
    case ClickGridType::MoveToAttack:  // once the piece has arrived
      if (!operateHero || !operateHero->isCanMove) break;
      SetFirstOperateGrid(operateHero->grid);
      SetSecondOperateGrid(&cell);
      SetOperateType(ACTION_ATTACK);
      break;
    case ClickGridType::NoramlAttack:
      if (!operateHero || !currOperate) break;
      // After a walk the current step is the walk itself, so the attack needs a new one behind it;
      // if the piece has not moved, the step is reused.
      if (operateHero->grid != currOperate->firstGrid) SetFirstOperateGrid(operateHero->grid);
      SetSecondOperateGrid(&cell);
      SetOperateType(ACTION_ATTACK);
      SwitchState(ACTION_ATTACK);
      break;
    case ClickGridType::SkillAttack: {
      const bool mayCast = operateHero && currOperate && operateHero->isCanReleaseSkill;
      if (mayCast && operateHero->IsGridSkillAttackValid(cell, currOperate->skillId)) HandleSkillGrid(&cell);
      break;
    }
    case ClickGridType::Reset:
      WarChess().mapManager->HideLastArea();
      ResetOperateQueue();
      Reset();
      if (!cell.IsHaveHero()) return WarChess().HideHeroSelectState();
      WarChess().lastSelectHero = cell.hero;
      cell.hero->OnGridClick();
      break;
    case ClickGridType::None: break;
  }
}
