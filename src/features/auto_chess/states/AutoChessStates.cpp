/*
 * Sets up the client's states for auto-chess and runs what happens on entering and leaving them,
 * apart from the fight show, which has its own class. Entering a loading state starts a routine on
 * the field's renderer. That routine waits for scene and config across many frames, then either
 * shows the board or leads the player out through ExistGameFieldToScene. The server's phase in
 * cacheData can change during any wait, so the routines read it again afterwards. Phases are also
 * compared by size, so the code depends on the order of the values in AutoChessStateType.
 */
#include "assets/AssetManager.h"
#include "engine/templates/Template.h"
#include "features/auto_chess/actions/ActionQueueCtr.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldOperationHelper.h"
#include "features/auto_chess/field/FieldRoot.h"
#include "features/auto_chess/states/ACShowFightState.h"
#include "features/auto_chess/views/AutoChessCamera.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "features/chat/emojis/EmojiManager.h"
#include "framework/core/StepState.h"
#include "framework/events/EventManager.h"
#include "scene/world_ui/SceneUIManager.h"
#include "startup/Events.h"
#include "ui/pages/PageManager.h"

using enum msg::AutoChessStateType;

static constexpr float loadingSeconds = 3;
static constexpr double longestWait = 120;  // for a server that says no more; then the player is led back

void AutoChessManager::InitState() {
  using enum AutoChessModeState;
  using Mode = AutoChessManager;
  using Step = StepState<Mode>;
  FsmControllerBase::InitState();
  // Each state names its handlers here, the one for entering first. The fight show alone is a
  // class of its own, because it keeps data of its own while it runs.
  AddState<Step>(None);
  AddState<Step>(ResLoadState, &Mode::BeginMatch);
  AddState<Step>(GameFieldtate, &Mode::EnterField, &Mode::LeaveField, &Mode::TellOfEnd);
  AddState<Step>(FightState, &Mode::EnterFight);
  AddState<Step>(FightToFieldState, &Mode::ReturnFromFight, &Mode::ShowReturn);
  AddState<Step>(LeaveState);
  AddState<Step>(ReconnectState, &Mode::ResumeMatch);
  AddState<ACShowFightState>(ShowFightState);
}

void AutoChessManager::BeginMatch() {
  EventManager::TriggerEvent(CommonEvent::ShowFightLoading, "", int{msg::RoomType::AutoChess});
  FieldRootRenderer::Ins()->Run(LoadMatch(true));
}

void AutoChessManager::ResumeMatch() {
  EventManager::TriggerEvent(CommonEvent::ShowLoading, "", false, loadingSeconds);
  FieldRootRenderer::Ins()->Run(LoadMatch(false));
}

// Of a new match everybody sees how far the others are. What cannot be loaded leads back to where the player was.
Routine AutoChessManager::LoadMatch(bool isNew) {
  // A new match pauses one second twice, after the first report and before the field is built. A
  // reconnect passes zero and goes straight on.
  const float pause = isNew ? 1 : 0;
  // On a reconnect this does nothing, so the steps below can report without asking which kind of
  // load it is.
  const auto report = [isNew](double progress) {
    if (isNew) SendCSAutoChessLoadingProgress(progress, false);
  };
  auto& assets = AssetManager::Instance();
  assets.LoadAsset(GameConst::SceneConfig);
  double progress = 0.05;
  report(progress);
  sceneCmpt->LoadCurPlayerScene();
  co_await Seconds(pause);
  // The reports here are made up from time, not from real progress. Nothing is sent in the first
  // second; then two frames in a row raise 0.05 to 0.30 and 0.55, and the limit of 0.5 stops
  // further ones. A scene that loads within a second goes from 0.05 directly to 0.8.
  for (float waited = 0; !sceneCmpt->isSceneLoadComplete; waited += TheClock().delta) {
    if (waited >= 1 && progress < 0.5) report(progress += 0.25);
    co_await NextFrame();
  }
  report(0.8);
  // The config was requested before the scene, so both load side by side and often little is left
  // to wait for here.
  co_await Until([&] { return assets.IsAssetLoaded(GameConst::SceneConfig); });
  auto& renderer = *FieldRootRenderer::Ins();
  renderer.OnLoadedSceneConfig(assets.GetAsset<Template>(GameConst::SceneConfig));
  // The scene may count as complete and still have failed, so hasFailed is asked separately.
  // SceneConfig() is empty if the renderer got no usable config, and the field cannot be built
  // without it.
  if (sceneCmpt->hasFailed || !renderer.SceneConfig()) co_return ExistGameFieldToScene();
  co_await Seconds(pause);
  InitGameFieldUnit();
  if (isNew) {
    co_await AwaitOthers();
    // AwaitOthers returns both when the match begins and when its time is up. Only the phase tells
    // which it was: below ADJUST the match has not begun.
    if (cacheData.curServerDataState < AUTO_CHESS_STATE_ADJUST) co_return ExistGameFieldToScene();
  } else {
    Log::Info("<color=yellow> 重连成功可以进入自走棋了 </color>");
    PageManager::Instance().RestoreHistory();
    EmojiManager::Instance().LoadEmojiBundle();
  }
  ShowField();
}

// The server begins when all are there, or when it has waited long enough.
Routine AutoChessManager::AwaitOthers() {
  constexpr double lastPause = 2;
  const auto hasBegun = [this] { return cacheData.curServerDataState >= AUTO_CHESS_STATE_ADJUST; };
  // Both limits count from this moment: the final report goes out after 2 seconds, and the wait
  // ends after 2 + 120 = 122 seconds at the latest.
  const double ready = TheClock().time + lastPause;
  co_await Until([&] { return hasBegun() || TheClock().time >= ready; });
  // Skipped if the match began within the first two seconds, since nobody waits for this client
  // any more.
  if (!hasBegun()) SendCSAutoChessLoadingProgress(1, true);
  co_await Until([&] { return hasBegun() || TheClock().time >= ready + longestWait; });
}

static void FilmField() {
  auto* camera = AutoChessCamera::Ins();
  // There is no camera while no board is loaded; the world UI then keeps the camera it has.
  if (!camera) return;
  camera->SwitchCamera(true);
  SceneUIManager::Instance().SetCamera(SceneUICameraType::ThreeD, camera->acCamera);
}

// Last step of both loading paths. The main page is requested before the switch of state, because
// EnterField raises events about players, health and the shop panel.
void AutoChessManager::ShowField() {
  sceneCmpt->PlayCurSceneAudio();
  OpenPage("AutoChessMainPage");
  FilmField();
  EventManager::TriggerEvent(CommonEvent::HideLoading);
  SwitchState(AutoChessModeState::GameFieldtate);
  IsEnterSceneInit = true;
}

// The gold of the round comes first, then the shop.
void AutoChessManager::EnterField() {
  constexpr float shopDelay = 1.1f;
  EventManager::TriggerEvent(CommonEvent::ON_PLAYER_LIST_CHANGE);
  auto& actions = FieldRootRenderer::Ins()->ActionCtr();
  const auto openShop = [] { EventManager::TriggerEvent(CommonEvent::ON_SET_SHIP_GRID_PANEL, true); };
  // The shop is not opened directly but queued with a delay of 1.1 seconds, so that LeaveField can
  // end the queue if the board is left early.
  actions.AddQueueAction(ActionQueueType::AdjustStart, openShop, shopDelay, 2);
  actions.StartActionQueue(ActionQueueType::AdjustStart);
  EventManager::TriggerEvent(CommonEvent::ON_Refresh_Cache_HP);
  if (const auto& watched = EntityManager::Ins().currentPlayer) watched->RefreshHeroNumberState();
}

void AutoChessManager::LeaveField() {
  // The renderer exists only during a match, so it may be gone when the state is left as the match
  // is torn down.
  if (auto* renderer = FieldRootRenderer::Ins()) {
    renderer->ActionCtr().ForceEndActionQueue(ActionQueueType::AdjustStart);
  }
}

// Who stands on the board sees no fight that could tell them, unless one is about to begin.
void AutoChessManager::TellOfEnd() {
  const auto phase = cacheData.curServerDataState;
  if (phase != AUTO_CHESS_STATE_MATCHING && phase != AUTO_CHESS_STATE_FIGHTING) ACShowFightState::CheckIsGameOver();
}

void AutoChessManager::EnterFight() {
  FieldRootRenderer::Ins()->InputCtr()->ResetPreviewControlData();
  currentField->DestroyCurrentPlayerEntity();
}

void AutoChessManager::ReturnFromFight() {
  EventManager::TriggerEvent(CommonEvent::ShowLoading, "", false, loadingSeconds);
  FieldRootRenderer::Ins()->Run(LoadAfterFight());
}

// Builds the player's field again, then waits for the server to finish matching. The 120 seconds
// start only after the entity has been made, so loading time does not count.
Routine AutoChessManager::LoadAfterFight() {
  sceneCmpt->LoadCurPlayerScene();
  co_await Until([this] { return sceneCmpt->isSceneLoadComplete; });
  currentField->GenerateTargetPlayerEntity(*cacheData.curPlayerData);
  const auto isMatching = [this] { return cacheData.curServerDataState == AUTO_CHESS_STATE_MATCHING; };
  const double latest = TheClock().time + longestWait;
  co_await Until([&] { return !isMatching() || TheClock().time >= latest; });
  // Still matching here means that the time ran out, and the player is led out.
  if (isMatching()) co_return ExistGameFieldToScene();
  // In a phase before ADJUST there is neither board nor fight to show, so the state is left as it
  // is. Exactly ADJUST leads to the board, and every later phase to the fight show.
  if (cacheData.curServerDataState < AUTO_CHESS_STATE_ADJUST) co_return;
  const bool isOnBoard = cacheData.curServerDataState == AUTO_CHESS_STATE_ADJUST;
  SwitchState(isOnBoard ? AutoChessModeState::GameFieldtate : AutoChessModeState::ShowFightState);
}

void AutoChessManager::ShowReturn() {
  EventManager::TriggerEvent(CommonEvent::HideLoading);
  FilmField();
}
