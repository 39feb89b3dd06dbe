/*
 * Runs a battle from start to end and restores it after a lost connection. Each fight type has a
 * resolve, made in Initialize, and the current one is told when a battle begins, is decided and
 * ends. Begin and ReconnectBattle both switch the view on through TurnViewOn, and then either run
 * it or restore it from the server's room. End0 is the teardown shared by every way out, while End
 * also hands the screen, camera and music back to the scene. A small store keeps the chosen auto
 * mode for each player and fight type.
 */
#include "battle/BattleManager.h"

#include "assets/AssetManager.h"
#include "assets/pools/GameObjectPoolManager.h"
#include "base/Parse.h"
#include "battle/BattlePVPTestLogic.h"
#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraSelector.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/BattlePanel.h"
#include "battle/presentation/BattleBulletManager.h"
#include "battle/presentation/BattleSceneFightManager.h"
#include "battle/tutorial/BattleGuideCtrl.h"
#include "common/SettleWorld.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "engine/scenes/Scenes.h"
#include "features/tasks/TaskLogic.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "framework/storage/DataSave.h"
#include "framework/time/TimerManager.h"
#include "network/NetworkDriver.h"
#include "protocol/battle.h"
#include "queries/TableFightBlo.h"
#include "render/cameras/CameraController.h"
#include "render/cameras/CameraTools.h"
#include "render/lighting/ShadowManager.h"
#include "render/scene_art/effects/EmberlinePoolManager.h"
#include "scene/Events.h"
#include "scene/SceneManager.h"
#include "startup/GameMain.h"
#include "story/dialogs/DialogManager.h"
#include "story/PlotManager.h"
#include "ui/Events.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

// One entry per fight type: Record puts the player's id in front, so player 12 with type 3 uses
// "12#RecordFightAutoType3".
static std::string AutoTypeSuffix(FightType type) {
  return fmt::format("#RecordFightAutoType{}", static_cast<int>(type));
}

void BattleManager::Initialize() {
  Lasting().End();
  for (const auto& [fightType, make] : ResolveEntry::All()) {
    // Only types still absent are made and registered, so a repeated call does not register a
    // handler twice.
    if (!allResolves.Has(fightType)) (allResolves[fightType] = make())->RegistSocketHandler();
  }
  reconnectMessageCache = nullptr;
  BattlePVPTestLogic::Init();
  On(&BattleManager::ReveiveReconnectMessage);
  On(CommonEvent::On_SceneEntered, [this] {
    // The flag is cleared as it is read, so only the first scene entered after a battle takes the
    // late taps.
    if (std::exchange(isScreenHandedBack, false)) DialogManager::Instance().TakeLateTaps();
  });
}

void BattleManager::Uninitialize() {
  // Comes first because it still calls the current resolve, which is released below.
  End0();
  for (const auto& [fightType, resolve] : allResolves) {
    resolve->UnRegistSocketHandler();
    resolve->Release();
  }
  // This pointer does not own the resolve; the map does, so it is dropped before the map is
  // cleared.
  curResolve = nullptr;
  allResolves.Clear();
  Lasting().End();
}

IBattleTypeResolve* BattleManager::GetResolveByType(FightType fightType) const {
  const auto* found = allResolves.Find(fightType);
  return found ? found->get() : nullptr;
}

void BattleManager::Begin(FightType fightType) {
  constexpr int hidesEffectsAfter = 300;
  TimerManager::Instance().CreateAndStart(hidesEffectsAfter, &BattleManager::HideUIEffect, {.autoDestruct = true});
  PlotManager::Instance().SetPlotQueueActive(false);
  TaskLogic::Instance().HaveBattleToEnterWhenPlayPlot = false;
  TurnViewOn(fightType);
  // Runs only once TurnViewOn has enabled and initialised the view.
  BattleViewManager::Instance().Run();
  MessageBoxManager::ClearNormal();
  SetDefaultGameSpeed(Me().gameSpeed);
}

// A kind of fight that has no resolve is played as the plainest one.
void BattleManager::TurnViewOn(FightType fightType) {
  curResolve = GetResolveByType(allResolves.Has(fightType) ? fightType : FightType::Copy_ReSweep);
  // The fallback can be absent as well, and then this throws before the view or the network
  // timeout has been touched.
  if (!curResolve) throw InvalidOperation("there are no battles before the login");
  curResolve->Begin();
  BattleBulletManager::Instance().OnBattleBegin();
  PageManager::Instance().ShowUI();
  auto& view = BattleViewManager::Instance();
  view.SetEnabled(true);
  view.Init();
  NetworkDriver::Instance().SetSocketTimeoutLevel(SocketTimeoutLevel::Low);
}

void BattleManager::HideUIEffect(const std::string&) {
  EventManager::TriggerEvent(CommonEvent::On_Hide_AllPlayingUIEffect);
}

void BattleManager::BattleOver(bool isWin, const Any& param) {
  // Without a current resolve the result is dropped.
  if (curResolve) curResolve->OnBattleOver(isWin, param);
}

// Parts of the view may not exist yet when a battle is broken off, hence the checks. The panel
// hears of the end before the view unloads, and is hidden before it is unloaded itself.
static void TurnViewOff(BattleViewManager& view) {
  BattleBulletManager::Instance().OnBattleEnd();
  if (view.battlePanel) view.battlePanel->OnBattleOver();
  if (view.viewCtrl) view.viewCtrl->None();
  CameraTools::Instance().battleCameraSelector().Clear();
  CameraTools::Instance().ResetCameraToolsPostion();
  EmberlinePoolManager::Instance().Clear();
  BattleSceneFightManager::Instance().Reset();
  view.Unload();
  if (view.battlePanel) view.battlePanel->Hide();
  view.UnloadBattlePanel();
  view.SetEnabled(false);
  if (view.guideCtrl) view.guideCtrl->GuideOver();
}

// Also runs when no battle is shown: the view is then skipped, but the speed, cached reconnect
// data and network timeout are still reset. The current resolve is ended but not released.
void BattleManager::End0() {
  if (BattleViewManager::enabled()) TurnViewOff(BattleViewManager::Instance());
  ResetGameSpeed();  // after the states have left, since they may put back a speed of their own
  auto& fight = Root().fight;
  fight.mainRaidEnemyGroupIdCache = -1;
  fight.reconnectSourceData = nullptr;
  NetworkDriver::Instance().SetSocketTimeoutLevel(SocketTimeoutLevel::Normal);
  if (curResolve) curResolve->End();
}

void BattleManager::End() {
  // The battle's own teardown precedes the return of the UI, shadows and camera to the scene.
  End0();
  PageManager::Instance().ShowUI();
  ShadowManager::Instance().BattleToScene();
  if (auto* camera = CameraController::Instance()) camera->RestCamera();
  AudioTool::Instance().StopBackgroundMusic();
  EventManager::TriggerEvent(CommonEvent::On_EndBattle);
  GameObjectPoolManager::Instance().TrimAll(0);
  AssetManager::Instance().UnloadUnusedResources();
  // Follows the resolve's End, which End0 has already called.
  if (curResolve) curResolve->Release();
  // Taps are taken now and, through this flag, once more when the next scene has been entered.
  isScreenHandedBack = true;
  DialogManager::Instance().TakeLateTaps();
}

// Where it has replaced the other scene, the next one replaces it.
void BattleManager::UnloadBattleScene() {
  // The name is cleared even if the scene stays loaded, so a second call does nothing.
  const std::string name = std::exchange(CurSceneName, {});
  const bool isTheOnlyOne = Scenes().size() == 1 && FindScene(name);
  if (!name.empty() && !isTheOnlyOne) AssetManager::Instance().UnloadScene(name);
}

std::optional<float> BattleManager::FixedGameSpeed() const {
  const auto* rules = TableFightBlo::GetTableFightSkipDeclare(std::to_underlying(GetFightType()), 0);
  // Gives a speed only when a rule row exists and its flag is 1; otherwise the caller gets nothing
  // and must choose one itself.
  return rules && rules->isCanAcclerate == 1 ? std::optional(rules->defaultSpeed) : std::nullopt;
}

void BattleManager::SetGameSpeed(float timeScale) { TheClock().scale = timeScale; }

void BattleManager::ReveiveReconnectMessage(const msg::SCFightReconnect& message) {
  // The room is kept first, because it can be confirmed now only if a scene's logic is running or
  // the war chess copy is ready. Otherwise it waits here for a later ConfirumReconnect.
  reconnectMessageCache = message.room;
  const auto& scene = SceneManager::Instance().currentScene;
  const bool isSceneRunning = scene && scene->sceneState == SceneState_LogicRun;
  if (isSceneRunning || WarChessCopyManager::Instance().IsInited()) ConfirumReconnect();
}

void BattleManager::ConfirumReconnect() {
  // Taking the room out of the cache means it is handled once, and a call with none waiting does
  // nothing.
  const auto room = std::exchange(reconnectMessageCache, nullptr);
  if (!room) return;
  // Three cases: with no battle on screen it is rebuilt from the room; if the same battle is
  // shown, it is refreshed in place; if another one is shown, it is torn down and the player
  // returns to the login.
  if (!BattleViewManager::enabled()) {
    ReconnectBattle(room);
  } else if (CurrentBattle()->fightUid == room->roomUid) {
    Root().fight.reconnectSourceData = room;
    BattleViewManager::Instance().Reconnect();
  } else {
    End0();
    GameMain::BackToLogin();
  }
  EventManager::TriggerEvent(CommonEvent::On_BeginBattle);
}

void BattleManager::ReconnectBattle(const msg::Ref<msg::FightRoom>& data) {
  Log::Info("Reconnect Fight, uid:{}", data->roomUid);
  HideUIEffect();
  TakeScreen(FightType(data->roomType));
  Root().fight.reconnectSourceData = data;
  // The type and the room are stored before the view is switched on and before Reconnect is
  // called.
  Root().fight.curFightType = data->roomType;
  // Only logged, since TurnViewOn falls back to the plainest resolve.
  if (!allResolves.Has(FightType(data->roomType))) Log::Error("Reconnect FightType Not Exist!!!! {}", data->roomType);
  TurnViewOn(FightType(data->roomType));
  // ConfirumReconnect compares this id, so a second break refreshes this battle instead of leading
  // to the login.
  CurrentBattle()->fightUid = data->roomUid;  // should the line break again while it loads
  BattleViewManager::Instance().Reconnect();
}

void BattleManager::RecordFightAutoType(int type) const {
  const auto* battle = CurrentBattle();
  const bool isOthers = battle && (battle->IsReplay() || battle->isSelfWatcher);  // and plays by itself anyway
  // Challenge is not stored because GetRecordAutoType answers 2 for it regardless.
  if (!isOthers && GetFightType() != FightType::Challenge) Record(AutoTypeSuffix(GetFightType()), type);
}

int BattleManager::GetRecordAutoType() const {
  // Auto chess has a fixed answer, and the store is not consulted.
  if (IsAutoChessFight()) return 3;
  return GetFightType() == FightType::Challenge ? 2 : Recorded(AutoTypeSuffix(GetFightType()));
}

void BattleManager::Record(std::string_view suffix, int value) {
  DataSave::Instance().SetValue(fmt::format("{}{}", Me().playerId, suffix), std::to_string(value));
}

int BattleManager::Recorded(std::string_view suffix) {
  // Falls back to 0 twice: "0" is passed for an absent entry, and text that is no number gives 0
  // as well.
  return text::Parse<int>(DataSave::Instance().GetValue(fmt::format("{}{}", Me().playerId, suffix), "0")).value_or(0);
}
