/*
 * Drives a game from the server's replies: each reply is written to the board first, and then the
 * state machine moves to the next turn. A mine goes out through OnSetNavy and comes back in
 * OnNavySet, which hands the turn to the runaway. Its move comes back in OnMoved, which returns
 * the turn to the player or ends the game. Pauses and animations run as routines in one shared
 * slot, so starting one stops the one before. Init must come before the rest, as the state machine
 * exists only until UnInit.
 */
#include "features/mini_games/catch_puzzle/CatchActionManager.h"

#include "common/Sounds.h"
#include "features/mini_games/Events.h"
#include "framework/events/EventManager.h"
#include "startup/loading/LoadingPanel.h"
#include "ui/pages/PageManager.h"

using enum CatchActionFSMType;

// Showing and hiding follow each other without a wait, so the caller carries on at once while the
// clouds clear.
static void PassClouds() {
  auto* loading = LoadingPanel::Instance();
  if (!loading) return;
  loading->ShowCloudMask();
  loading->HiedCloudMask(0.4f);
}

void CatchActionManager::Init() {
  UnInit();
  // This follows UnInit because UnInit sets the flag back to false.
  isInited = true;
  Register();
  Fsm.emplace();
}

// May be called repeatedly: the exchange lets only the first call after an Init go past it. The
// page's makers are dropped here too, so makers set before an Init that finds a game still open
// are lost.
void CatchActionManager::UnInit() {
  running.Stop();
  if (!std::exchange(isInited, false)) return;
  Lasting().End();
  Fsm->ClearAll();
  Fsm.reset();
  unitManager.ClearAll();
  mapManager.UnInit();
  gridPref = nullptr;
  aiPref = nullptr;
  nevyPref = nullptr;
}

void CatchActionManager::Register() {
  On(&CatchActionManager::OnStarted);
  On(&CatchActionManager::OnNavySet);
  On(&CatchActionManager::OnMoved);
  On(&CatchActionManager::OnBack);
  On(&CatchActionManager::OnPercent);
}

// Does nothing once the game has been torn down, so a result page that closes late has no effect
// on it.
void CatchActionManager::Reset(bool isInit) {
  if (!isInited) return;
  unitManager.ClearAll();
  if (isInit) return SwitchState(READY);
  Play(DealyEnter(1));
}

void CatchActionManager::SwitchState(CatchActionFSMType type) {
  if (Fsm) Fsm->SwitchState(type);
}

bool CatchActionManager::IsIn(CatchActionFSMType type) const {
  // Between Init and the first switch there is a machine but no current state yet, and the answer
  // is false for every type.
  return Fsm && Fsm->GetCurrentState() && Fsm->GetCurrentStateType() == type;
}

void CatchActionManager::Play(Routine routine) {
  // Stopping the old routine first keeps a delayed turn change of an earlier move from firing in
  // the middle of a later one.
  running.Stop();
  running = CoroutineManager::Instance().Run(std::move(routine));
}

// In messages x is the column and y the row, whereas GetGrid takes the row first. Row 2, column 5
// travels as x 5, y 2.
msg::CatchActionCell CatchActionManager::GetCatchActionCell(const CatchGrid& grid, CatchActionUnitType type) {
  return {.x = grid.col, .y = grid.row, .cellType = std::to_underlying(type)};
}

// Nothing changes on the board yet. The mine appears when OnNavySet gets the cell back from the
// server.
void CatchActionManager::OnSetNavy(const CatchGrid& grid) {
  Ask(msg::CSSetNavy{.CatchActionCell = GetCatchActionCell(grid, CatchActionUnitType::NAVY)});
}

Reply<msg::SCMoveQuillcap> CatchActionManager::OnMoveQuillcap(const CatchGrid& grid) {
  return Ask(msg::CSMoveQuillcap{.CatchActionCell = GetCatchActionCell(grid, CatchActionUnitType::AI)});
}

void CatchActionManager::RefreshGrid(const msg::CatchActionCell& cell) const {
  // A cell outside the board gives null and is passed over.
  if (CatchGrid* grid = mapManager.GetGrid(cell.y, cell.x)) grid->SetGridUnitType(CatchActionUnitType(cell.cellType));
}

void CatchActionManager::RefreshGrids(const Cells& cells) const {
  for (const auto& cell : cells) RefreshGrid(*cell);
}

void CatchActionManager::OnStarted(const msg::SCStartCatchAction& reply) {
  steps = reply.steps;
  backAgainTimes = reply.backAgainTimes;
  gameState = GoesOn;
  EventManager::TriggerEvent(CommonEvent::CATCH_ACTION_STEP_UPDATE);
  EventManager::TriggerEvent(CommonEvent::CATCH_ACTION_START_GAME, false);
  // The units go before the map is reset, because resetting a cell only forgets its unit and does
  // not remove it.
  unitManager.ClearAll();
  mapManager.InitMap();
  Play(DealyRefreshGrids(reply.CatchActionCells, reply.turnWho));
  PassClouds();
}

// The cells are taken by value, since the routine goes on after the reply that brought them has
// been handled.
Routine CatchActionManager::DealyRefreshGrids(Cells cells, int turn) {
  co_await Seconds(1.5f);
  CommonMethod::PlayUIAudio("Catching_TapMine");
  for (const auto& cell : cells) {
    RefreshGrid(*cell);
    // Spreads the mines over time: ten cells take about twenty frames to appear.
    co_await Frames(2);
  }
  const auto next = CatchActionFSMType(turn);
  // Any turn other than the runaway's or the end counts as the player's, so an unexpected number
  // still leaves the game playable.
  SwitchState(next == AI || next == END ? next : NAVY);
}

void CatchActionManager::OnNavySet(const msg::SCSetNavy& reply) {
  // The outcome and steps are stored before the event and the state switch, so that whatever those
  // set off reads the new values.
  gameState = reply.gameState;
  gameOverInfo = reply.showInfo;
  steps = reply.steps;
  if (reply.CatchActionCell) RefreshGrid(*reply.CatchActionCell);
  CommonMethod::PlayUIAudio("Catching_TapMine");
  EventManager::TriggerEvent(CommonEvent::CATCH_ACTION_STEP_UPDATE);
  SwitchState(gameState == GoesOn ? AI : END);
}

// Whatever goes wrong, the player's turn comes again.
Routine CatchActionManager::TurnOfRunaway() {
  co_await Seconds(0.5f);
  const CatchGrid* from = unitManager.unitAI ? unitManager.unitAI->grid.Get() : nullptr;
  const CatchGrid* to = from ? mapManager.GetNextGrid(*from) : nullptr;
  // A reply ends this routine, because OnMoved has already planned what follows. With no unit, no
  // cell to go to or no reply, control falls through to the player's turn.
  if (to && co_await OnMoveQuillcap(*to)) co_return;
  SwitchState(NAVY);
}

void CatchActionManager::OnMoved(const msg::SCMoveQuillcap& reply) {
  gameState = reply.gameState;
  gameOverInfo = reply.showInfo;
  steps = reply.steps;
  RefreshGrids(reply.CatchActionCells);
  // Comes after the cells have their new types, as the update skips those that hold a mine.
  mapManager.UpdateGridValue(reply.CatchActionCells);
  if (gameState != GoesOn) return SwitchState(END);
  Play(TurnOfPlayer());
}

Routine CatchActionManager::TurnOfPlayer() {
  co_await Seconds(0.5f);
  SwitchState(NAVY);
}

// A step is undone purely by cells: one sent back as NONE loses its mine, and one sent as AI gets
// the runaway.
void CatchActionManager::OnBack(const msg::SCBackAgain& reply) {
  backAgainTimes = reply.backAgainTimes;
  RefreshGrids(reply.CatchActionCells);
}

Routine CatchActionManager::End() {
  // Copied before the first wait, so the branch and the effect agree even if the field changes
  // meanwhile.
  const int outcome = gameState;
  // A reference, so each check after a wait sees the unit as it is then, not as it was at the
  // start.
  const auto& runaway = unitManager.unitAI;
  if (outcome == Escaped) {
    co_await Seconds(2);
    if (runaway) runaway->PlayEffect(outcome);
    co_await Seconds(1.8f);
  } else {
    co_await Seconds(1.2f);
    CommonMethod::PlayUIAudio("Catching_Timer");
    for (const auto& unit : unitManager.UnitList())
      if (const auto* mine = dynamic_cast<const CatchUnitNavy*>(unit.get())) mine->PlayBoomEffect();
    if (runaway) runaway->PlayEffect(outcome);
    // Asked for 2.8 seconds before the result page opens, since that page reads the percentage
    // just once, on opening.
    OnGetRandPersent();
    co_await Seconds(2.8f);
  }
  OpenPage("CatchResultPage");
}

Routine CatchActionManager::DealyEnter(float time) {
  PassClouds();
  co_await Seconds(time);
  SwitchState(READY);
}
