/*
 * Finds whom a skill is cast at, from the tap on the skill until the target waits for a yes or no.
 * OnSkillClick opens a skill step, and later taps come to HandleSkillGrid, which reads the rule
 * from the skill's table row and takes one cell, two cells or none. Once the target is complete,
 * isLockOperate holds back further board taps. Pieces that a two-cell skill would move are shown
 * moved beforehand, and CancleSkillGridSelect puts them back.
 */
#include "features/war_chess/Events.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "framework/events/EventManager.h"

using enum msg::WarChessActionEnum;
using enum WCSkillSelectGridType;

static WCUnitHero* LivingOn(const WCUnitGrid& cell) { return cell.IsHaveHero() ? cell.GetHero() : nullptr; }

void WCUnitOperateManager::OnSkillClick(int skillId) {
  if (skillId < 1 || !IsExsitOperateGrid() || !operateHero->isCanReleaseSkill) return;
  if (currOperate->operateType == ACTION_SKILL && currOperate->skillId == skillId) return;
  CancleSkillGridSelect();
  if (IsAiming() || !currOperate->secondGrid) OnCancle();  // a walk stays
  SetFirstOperateGrid(operateHero->grid);
  SetOperateType(ACTION_SKILL);
  SetSkillId(skillId);
  // ShowSkillRange reads the step's skillId, so it is set before the switch.
  SwitchState(ACTION_SKILL);
  HandleSkillGrid(nullptr);
}

void WCUnitOperateManager::ShowSkillRange() {
  if (operateHero && currOperate) operateHero->DrawSkillRangeArea(currOperate->skillId);
}

void WCUnitOperateManager::HideSkillRange() {
  ReleaseLock();
  WarChess().mapManager->DrawWalkAndAttackArea(GetFirstOperateGrid());
}

// Without a cell only those skills find their target that need none.
void WCUnitOperateManager::HandleSkillGrid(WCUnitGrid* cell) {
  if (!operateHero || !operateHero->grid) return;
  const WCSkillSelectGridType rule = GetSelectRule();
  if (rule == NoGrid) return OnClickValidSkillGrid(*operateHero->grid);
  if (!cell) return;
  if (rule == SelectTwo) return ChooseTwo(*cell);
  if (IsValidTarget(*cell, rule)) OnClickValidSkillGrid(*cell);
}

bool WCUnitOperateManager::IsValidTarget(const WCUnitGrid& cell, WCSkillSelectGridType rule) const {
  const WCUnitHero* piece = LivingOn(cell);
  switch (rule) {
    case SelectOne: return true;
    case SelectOneHero:
      // After a walk the cell does not know the caster yet, so the caster is matched by its own
      // grid.
      if (!piece && operateHero->grid == &cell) piece = operateHero;
      return piece && WarChess().IsPlayerCamp(piece->camp);
    case SelectOneEnermy: return piece && !WarChess().IsPlayerCamp(piece->camp);
    case SelectOneEmpty: return !piece && !cell.IsObstacle();
    default: return false;
  }
}

void WCUnitOperateManager::OnClickValidSkillGrid(WCUnitGrid& cell) {
  isLockOperate = true;
  currOperate->secondGrid = &cell;
  EventManager::TriggerEvent(CommonEvent::ON_WC_CLICK_SKILL_Grid, &cell);
  operateHero->DrawSkillEffectArea(currOperate->skillId, cell);
}

// First a piece, then the cell that it is to be put on. Whoever stands there takes its place.
void WCUnitOperateManager::ChooseTwo(WCUnitGrid& cell) {
  const WCUnitHero* piece = LivingOn(cell);
  if (!currOperate->secondGrid) {
    // If the caster has walked from 5 to 8, the board still has it on 5, but 5 is refused since
    // its grid is 8; 8 itself passes by the second test.
    if (!(piece && piece->grid == &cell) && operateHero->grid != &cell) return;
    currOperate->secondGrid = &cell;
    return WarChess().mapManager->DrawSingleSkillEffectArea(cell, WCGridFrameType::Attack);
  }
  const WCUnitGrid* chosen = currOperate->secondGrid;
  if (&cell == chosen || cell.IsObstacle() || (piece && piece->grid == chosen)) return;
  isLockOperate = true;
  SetExtendGrid(cell);
  operateHero->DrawSkillEffectArea(currOperate->skillId, cell);
  EventManager::TriggerEvent(CommonEvent::ON_WC_CLICK_SKILL_Grid, &cell);
}

void WCUnitOperateManager::SetExtendGrid(WCUnitGrid& cell) {
  WCUnitGrid& chosen = *currOperate->secondGrid;
  currOperate->extendGrid = &cell;
  WCUnitHero* piece = LivingOn(chosen);
  if (!piece && operateHero->grid == &chosen) piece = operateHero;
  if (piece) piece->SetGrid(&cell);
  ShowOther(cell, chosen);
}

void WCUnitOperateManager::CancleSkillGridSelect() {
  if (!currOperate || !currOperate->extendGrid || !operateHero) return;
  WCUnitGrid& chosen = *currOperate->secondGrid;
  WCUnitHero* piece = LivingOn(chosen);
  (piece ? piece : operateHero.Get())->SetGrid(&chosen);
  // The reverse of what SetExtendGrid showed. extendGrid is cleared only afterwards, since
  // ShowOther reads it.
  ShowOther(chosen, *currOperate->extendGrid);
  currOperate->extendGrid = nullptr;
}

// Whoever stands on the second cell. The caster may only be shown there, or no longer be.
void WCUnitOperateManager::ShowOther(const WCUnitGrid& from, WCUnitGrid& to) {
  const WCUnitHero* chosen = LivingOn(*currOperate->secondGrid);
  WCUnitHero* other = LivingOn(*currOperate->extendGrid);
  // The cells only know the board. If nobody is on the second cell, the caster is tried, but it
  // moves only if its own grid is the from cell: standing on 5 with from being 9, it stays.
  if (!other && chosen && operateHero != chosen) other = operateHero;
  if (other && (operateHero != other || operateHero->grid == &from)) other->SetGrid(&to);
}
