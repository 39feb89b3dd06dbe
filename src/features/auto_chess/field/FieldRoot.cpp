/*
 * Runs the field of a match: it sets up the board and the watched player, ties both to the
 * renderer, and works off a queue of operations. Messages arrive by event once InitGameField has
 * subscribed, and Tick hands each to RunControlMsg if it comes from the finger, or else to
 * FieldMap. Finger messages lead to requests sent through AutoChessManager, while other messages
 * move the pieces. Changing the watched player and Release both empty the queue, because what is
 * in it refers to the present board.
 */
#include "features/auto_chess/field/FieldRoot.h"

#include "base/Log.h"
#include "data/player/PlayerData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldMap.h"
#include "features/auto_chess/field/FieldOperationHelper.h"
#include "features/auto_chess/fight/FightEntityCtr.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "framework/events/EventManager.h"
#include "queries/AutoChessBlo.h"
#include "startup/loading/LoadingPanel.h"

static PlayerEntity* Watched() { return EntityManager::Ins().currentPlayer.get(); }
static bool IsOwnBoard() { return Watched() && Watched()->IsSelfPlayer(); }

FieldRoot::FieldRoot() : fightCtr(std::make_unique<FightEntityCtr>()) {}
FieldRoot::~FieldRoot() = default;

void FieldRoot::InitGameField() {
  On(CommonEvent::PUSH_GAMEFIELD_MSG, &FieldRoot::OnPushGameFieldMsg);
  On(CommonEvent::ON_GAMEFIELD_CHESS_UPDATE, &FieldRoot::OnChessUpdate);
}

void FieldRoot::GenerateFieldUnit() {
  // The cells are made first, because InitMap destroys the old ones and the renderer can only be
  // refreshed against cells that exist.
  FieldMap::Ins().InitMap();
  if (auto* field = FieldRootRenderer::Ins()) field->RefreshGameFieldMapGrid();
  if (const auto self = AutoChessManager::Ins().cacheData.SwitchFieldPlayer(Me().playerId)) {
    GenerateTargetPlayerEntity(*self);
  }
}

void FieldRoot::GenerateTargetPlayerEntity(ACPlayerData& player) {
  EntityManager::Ins().currentPlayer = EntityManager::CreatePlayerData(player);
}

void FieldRoot::DestroyCurrentPlayerEntity() {
  EntityManager::Ins().DelateCurrentPlayer(true);
  if (auto* field = FieldRootRenderer::Ins()) field->DestroyHeroShipUnitRenderer();
}

void FieldRoot::ConnectRenderer(FieldRootRenderer* renderer) {
  // The first renderer stays until DisconnectRenderer; a second one offered meanwhile is ignored.
  if (gameModeFieldRenderer || !renderer) return;
  gameModeFieldRenderer = renderer;
  renderer->OnConnect(this);
  Log::Info("FieldRoot connect renderer.");
}

void FieldRoot::DisconnectRenderer() {
  if (!gameModeFieldRenderer) return;
  for (GridUnit* grid : FieldMap::Ins().formationGrids) grid->DisconnectRenderer();
  if (Watched()) {
    for (const auto& hero : Watched()->HeroUnits) hero->DisconnectRenderer();
  }
  // The member is cleared before OnDisconnect runs, so a call back into this method returns at
  // once.
  std::exchange(gameModeFieldRenderer, nullptr)->OnDisconnect();
  Log::Info("FieldRoot disconnect renderer.");
}

// Goes from the outside in: first what could still act on the board, then the renderers, and last
// the cells and players they show.
void FieldRoot::Release() {
  lasting.End();
  ClearMsgAction();
  DisconnectRenderer();
  FieldMap::Ins().Release();
  EntityManager::Ins().Release();
}

// What an operation pushes runs in the same frame.
void FieldRoot::Tick() {
  while (!opretionActions.empty()) {
    // The message is taken out of the queue before it runs, because an operation may push more or
    // clear the queue. One that fails is already gone and is not tried again. An operation that
    // kept pushing another would never let the frame end.
    const OpretionMsg next = std::move(opretionActions.front());
    opretionActions.pop_front();
    Guarded("an operation on the board", [&] { RunAction(next); });
  }
}

void FieldRoot::RunAction(const OpretionMsg& operation) {
  const auto run = [this](const auto& message) {
    // Chosen at compile time for each type in the variant: the two click messages have a
    // RunControlMsg here, the rest go to the board. A new message type that neither side can take
    // does not compile.
    if constexpr (requires { this->RunControlMsg(message); }) {
      RunControlMsg(message);
    } else {
      FieldMap::Ins().RunAction(message);
    }
  };
  std::visit(run, operation);
}

void FieldRoot::OnChessUpdate(GridType) {
  if (Watched()) Watched()->RefreshHeroNumberState();
}

// Clouds hide the board while it changes. A fight that is being shown parts them itself.
Routine FieldRoot::SwitchWatchingPlayer(int64_t playerId) {
  constexpr float gathering = 0.5f, parting = 0.6f;
  auto& mode = AutoChessManager::Ins();
  if (auto* loading = LoadingPanel::Instance()) loading->ShowCloudMask();
  // Operations still waiting were meant for the old player's pieces and must not run on the new
  // one's.
  ClearMsgAction();
  FieldMap::Ins().RunAction(SelectGridMsg{});
  EntityManager::Ins().DelateCurrentPlayer(true);
  // The cache is switched before the entity is made, since curPlayerData is what the new entity is
  // built from.
  mode.cacheData.SwitchFieldPlayer(playerId);
  GenerateTargetPlayerEntity(*mode.cacheData.curPlayerData);
  EventManager::TriggerEvent(CommonEvent::SWITCH_AUTO_CHESS_PLAYER, playerId);

  // Only a scene that has to be loaded is worth waiting for; the clouds get half a second to close
  // before it changes.
  if (mode.sceneCmpt->IsNeedLoadScene()) co_await Seconds(gathering);
  mode.sceneCmpt->LoadCurPlayerScene();
  co_await Until([&] { return mode.sceneCmpt->isSceneLoadComplete; });
  // Fetched anew, as the panel seen before the waits may no longer be there.
  auto* loading = LoadingPanel::Instance();
  if (loading && mode.GetCurrentStateType() != AutoChessModeState::ShowFightState) loading->HiedCloudMask(parting);

  co_await NextFrame();
  OnChessUpdate({});
  if (gameModeFieldRenderer) gameModeFieldRenderer->RefreshRenderer();
}

// The finger. It only asks: the board changes once the server has.

void FieldRoot::RunControlMsg(const ClickDownUnitMsg& message) {
  const auto& cell = message.selectedUnit;
  FieldMap::Ins().RunAction(SelectGridMsg{cell && cell->heroUnit ? cell : nullptr});
}

void FieldRoot::RunControlMsg(const ClickUpUnitMsg& message) {
  const auto& [from, to] = message;
  if (!from || !to) return;
  const bool isAsked = from == to ? Tap(*from) : AskFor(*from, *to);
  // Nothing was asked of the server, so no answer will come to clear the preview that OnPointerUp
  // left on the cell.
  if (!isAsked && gameModeFieldRenderer) gameModeFieldRenderer->InputCtr()->ResetPreviewControlData();
}

static bool IsBoardOpen() {
  return AutoChessManager::Ins().cacheData.curServerDataState == msg::AutoChessStateType::AUTO_CHESS_STATE_ADJUST;
}

// Moves within the bench are open at any time, but whatever touches the fight area needs the
// server's adjust state. A move may end on an occupied cell, a purchase needs an empty one.
// Dragging shop slot 2 to the first bench cell sends 203 and 101, from 2 * 100 + 2 + 1 and 1 * 100
// + 0 + 1.
bool FieldRoot::AskFor(const GridUnit& from, const GridUnit& to) {
  const bool isFight = from.gridType == GridType::FightGrid || to.gridType == GridType::FightGrid;
  if (!IsOwnBoard() || (isFight && !IsBoardOpen()) || !from.heroUnit || !to.CanStand()) return false;
  if (from.CanStand()) {
    AutoChessManager::SendCSAutoChessMoveChess(from.ServerIndex(), to.ServerIndex());
  } else if (from.gridType == GridType::ShopGrid && !to.heroUnit) {
    AutoChessManager::SendBuyChess(from.ServerIndex(), to.ServerIndex());
  } else {
    return false;
  }
  return true;
}

// Returns whether a request went out, so merely showing a piece's details counts as false. On
// another player's board a tap on the shop shows details too.
bool FieldRoot::Tap(const GridUnit& grid) {
  const auto& hero = grid.heroUnit;
  if (!hero) return false;
  if (grid.gridType == GridType::ShopGrid && IsOwnBoard()) {
    UtilityHelper::PlayUIAudio("AC_buyChess");
    // The 0 names no cell, since ServerIndex starts at 1.
    AutoChessManager::SendBuyChess(grid.ServerIndex(), 0);
    return true;
  }
  if (!hero->isDeathHide) EventManager::TriggerEvent(CommonEvent::ON_AC_CHECK_CHESS_INFO, hero->ChessId);
  return false;
}

void FieldRoot::AutoUpgradeStarMsg(const GridUnit& toGrid) {
  constexpr int mostStars = 3, needed = 3;
  const HeroUnit* piece = toGrid.heroUnit;
  if (!IsOwnBoard() || !piece || toGrid.gridType != GridType::FightGrid) return;
  if (!piece->ChessTable || piece->ChessTable->star >= mostStars) return;
  // The piece itself is among those counted, so two others like it must be fighting. One on the
  // bench does not help: two in the fight area and one on the bench make 2, and nothing is sent.
  const auto alike = std::ranges::count_if(Watched()->HeroUnits, [&](const auto& hero) {
    return hero->ChessId == piece->ChessId && hero->mapGrid && hero->mapGrid->gridType == GridType::FightGrid;
  });
  if (alike >= needed) AutoChessManager::SendUpgradeStar(toGrid.ServerIndex());
}
