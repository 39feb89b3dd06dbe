/*
 * Keeps the player's turn as a short queue of steps and sends it to the server from the front. A
 * walk is shown at once by changing the piece's own grid, and a strike, cast or wait follows it as
 * a second step. StartServerOperete sends the first step; OnOperateComplete drops it and sends the
 * next until the queue is empty. OnCancle takes steps back from the other end.
 */
#include "features/war_chess/operation/WCUnitOperateManager.h"

#include "base/Find.h"
#include "features/war_chess/board/WCPathDrawManager.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "framework/core/StepState.h"
#include "framework/events/EventManager.h"
#include "queries/TableWarChessBlo.h"
#include "ui/GlobalLazyMessageManager.h"

using enum msg::WarChessActionEnum;

WCUnitOperateManager::WCUnitOperateManager() {
  WCUnitOperateManager::InitState();
  On(CommonEvent::ON_WC_Grid_Click, &WCUnitOperateManager::OnGridClick);
  On(CommonEvent::ON_WC_CLICK_SKILL, &WCUnitOperateManager::OnSkillClick);
}

void WCUnitOperateManager::InitState() {
  FsmControllerBase::InitState();
  using Step = StepState<WCUnitOperateManager>;
  AddState<Step>(ACTION_NONE);
  AddState<Step>(ACTION_MOVE, &WCUnitOperateManager::MoveHeroToGrid);
  AddState<Step>(ACTION_ATTACK, &WCUnitOperateManager::AskForAttack);
  AddState<Step>(ACTION_SKILL, &WCUnitOperateManager::ShowSkillRange, &WCUnitOperateManager::HideSkillRange);
}

void WCUnitOperateManager::SetFirstOperateGrid(WCUnitGrid* cell) {
  if (!cell) return;
  // Only the first step picks its piece from the cell. After a walk the board still has the piece
  // on its old cell, so the new cell's hero would be wrong.
  if (operateQueue.empty()) operateHero = cell->hero;
  // Keeps the queue to two steps: with a walk and a strike in it, the strike is taken back before
  // the new step goes in.
  if (operateQueue.size() > 1) OnCancle();
  currOperate = std::make_shared<WCUnitOperateStep>(cell);
  operateQueue.push_back(currOperate);
}

void WCUnitOperateManager::SetSecondOperateGrid(WCUnitGrid* cell) {
  if (currOperate) currOperate->secondGrid = cell;
}

void WCUnitOperateManager::SetOperateType(msg::WarChessActionEnum action) {
  if (currOperate) currOperate->operateType = action;
}

void WCUnitOperateManager::SetSkillId(int skillId) {
  if (currOperate) currOperate->skillId = skillId;
}

// At whom it may have been chosen, but not yet confirmed.
bool WCUnitOperateManager::IsAiming() const {
  return currOperate && (currOperate->operateType == ACTION_ATTACK || currOperate->operateType == ACTION_SKILL);
}

void WCUnitOperateManager::SendMoveEvent(WCUnitGrid& cell) {
  if (!operateHero || !operateHero->isCanMove) return;
  while (operateQueue.size() > 1 && currOperate->operateType != ACTION_MOVE) OnCancle();
  // The current step is now the first one, so a second walk overwrites the first target: 12 to 15
  // and then to 18 becomes one walk from 12 to 18.
  SetSecondOperateGrid(&cell);
  SetOperateType(ACTION_MOVE);
  SwitchState(ACTION_MOVE);
}

// It walks at once. On the board it stands where it stood until the server has heard of it.
void WCUnitOperateManager::MoveHeroToGrid() {
  WCUnitGrid *first = GetFirstOperateGrid(), *target = currOperate ? currOperate->secondGrid : nullptr;
  if (!first || !target || !operateHero) return;
  AStarNodes path = WarChess().mapManager->GetLocalWalkPath(*first, *target, *operateHero);
  if (path.empty()) return;
  operateHero->Fsm.SetMovePath(std::move(path));
  operateHero->SwitchState(WCHeroState::Move);
  operateHero->grid = target;
  WarChess().pathDrawManager->SetPath(*first, *target);
}

void WCUnitOperateManager::AskForAttack() { EventManager::TriggerEvent(CommonEvent::ON_WC_NORMAL_ATTACK); }

// Starts the attack that was prepared while the piece still walked; its step was set, but the
// state was still ACTION_MOVE.
void WCUnitOperateManager::OnMoveEnd() {
  if (currOperate && currOperate->operateType == ACTION_ATTACK) SwitchState(ACTION_ATTACK);
}

void WCUnitOperateManager::Wait() {
  if (!IsExsitOperateGrid()) return;
  if (IsAiming()) OnSkillOrAttackCancle();
  // A walk already has its target, so the wait becomes a step of its own behind it. Its two cells
  // are the same, yet it is sent, unlike a walk from a cell to itself.
  if (currOperate->secondGrid) SetFirstOperateGrid(operateHero->grid);
  SetSecondOperateGrid(currOperate->firstGrid);
  SetOperateType(ACTION_NONE);
  StartServerOperete();
}

void WCUnitOperateManager::StartServerOperete() {
  if (operateQueue.empty()) return;
  const Step step = operateQueue.front();
  if (!step->secondGrid) return;
  const int from = step->firstGrid->gridId, to = step->secondGrid->gridId;
  if (step->operateType != ACTION_MOVE) {
    const int other = step->extendGrid ? step->extendGrid->gridId : 0;
    return WarChess().OnWarChessOperateChess(from, to, step->operateType, step->skillId, other);
  }
  // A walk that ends where it began needs no message and counts as done, so the next step goes
  // out.
  if (from == to) return OnOperateComplete();
  if (!operateHero) return;
  std::vector<int> path;
  for (const AStarNode* node : WarChess().mapManager->GetWalkPath(*step->firstGrid, *step->secondGrid, *operateHero)) {
    path.push_back(WarChess().mapManager->GetGrid(*node)->gridId);
  }
  WarChess().OnWarChessMoveChess(from, to, std::move(path));
}

void WCUnitOperateManager::OnOperateComplete() {
  if (!operateQueue.empty()) operateQueue.pop_front();
  if (operateQueue.empty()) {
    Reset();
  } else {
    StartServerOperete();
  }
}

// The last step is taken back.
void WCUnitOperateManager::OnCancle() {
  if (operateQueue.empty()) return;
  const Step last = operateQueue.back();
  if (last->operateType == ACTION_SKILL) {
    SetOperateType(ACTION_NONE);
    // Leaving the skill state redraws the walking area from the queue's first cell, so it must
    // happen before the step is removed.
    SwitchState(ACTION_NONE);
  } else if (last->operateType == ACTION_MOVE) {
    if (operateHero) operateHero->SetGrid(last->firstGrid);
    WarChess().pathDrawManager->HidePath();
  }
  RemoveTopOperate();
}

// The queue must not be empty here. If this empties it, currOperate still points at the removed
// step, so Reset or a new step has to follow.
void WCUnitOperateManager::RemoveTopOperate() {
  operateQueue.pop_back();
  if (!operateQueue.empty()) currOperate = operateQueue.front();
}

void WCUnitOperateManager::ResetOperateQueue() {
  while (!operateQueue.empty()) OnCancle();
}

void WCUnitOperateManager::OnSkillOrAttackCancle() {
  ReleaseLock();
  // Needs both chosen cells to put moved pieces back, so it runs before they are cleared.
  CancleSkillGridSelect();
  if (currOperate) currOperate->secondGrid = currOperate->extendGrid = nullptr;
  OnCancle();
  // The piece stays chosen: with no walk left in the queue it gets a fresh step from where it
  // stands.
  if (operateQueue.empty() && operateHero) SetFirstOperateGrid(operateHero->grid);
}

void WCUnitOperateManager::Reset() {
  ReleaseLock();
  operateQueue.clear();
  currOperate = nullptr;
  operateHero = nullptr;
}

WCUnitGrid* WCUnitOperateManager::GetFirstOperateGrid() const {
  return operateQueue.empty() ? nullptr : operateQueue.front()->firstGrid;
}

bool WCUnitOperateManager::HasWalked() const {
  const WCUnitGrid* from = GetFirstOperateGrid();
  return operateHero && from && operateHero->grid != from;
}

bool WCUnitOperateManager::IsCanOperation() const {
  if (!operateHero) return false;
  if (operateHero->GetHeroState() != WCHeroState::Move) return true;
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip("wc_wait_move_end");
  return false;
}

WCSkillSelectGridType WCUnitOperateManager::GetSelectRule() const {
  const auto* row = TableWarChessBlo::GetWCSkill(currOperate ? currOperate->skillId : 0);
  // Without a row the rule is -1, which matches no enumerator, so IsValidTarget refuses the cell.
  return static_cast<WCSkillSelectGridType>(FieldOr(row, &TableWarChessSkill::selectGridRule, -1));
}
