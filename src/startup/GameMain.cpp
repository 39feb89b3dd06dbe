#include "startup/GameMain.h"

#include "assets/AssetManager.h"
#include "assets/pools/GameObjectPoolManager.h"
#include "base/Clock.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "data/activities/ActivityStaticData.h"
#include "data/player/StaticData.h"
#include "data/settings/GameConfigData.h"
#include "data/settings/GameSettingData.h"
#include "data/settings/GameUserData.h"
#include "engine/device/Screen.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/bag/AutoHpManager.h"
#include "features/guild_fight/UnionFightBattleCtrl.h"
#include "features/recharge/store/IAPHandler.h"
#include "features/tasks/TaskAutomationHelper.h"
#include "framework/audio/AudioTool.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/core/ClientStep.h"
#include "framework/events/EventManager.h"
#include "framework/time/CdManager.h"
#include "framework/time/ServerTimerTool.h"
#include "framework/time/TimeManager.h"
#include "framework/time/TimerManager.h"
#include "network/modules/LogicModuleManager.h"
#include "network/modules/NetModuleManager.h"
#include "network/NetworkDriver.h"
#include "network/session/NetworkLogicController.h"
#include "network/stats/PingManager.h"
#include "platform/LogPrinterController.h"
#include "platform/sdk/SdkAnswers.h"
#include "platform/SocialSdk.h"
#include "render/scene_art/effects/EmberlinePoolManager.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GameObjManager.h"
#include "startup/device/PerformanceManager.h"
#include "startup/Events.h"
#include "startup/GameManager.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/loading/CountDown.h"
#include "startup/loading/LoadingPanel.h"
#include "startup/login/views/UIServer.h"
#include "startup/notices/GameEnterNoticeManager.h"
#include "startup/updates/AssetDownloadDriver.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/marquee/MarqueeCtrl.h"
#include "ui/MessageBoxManager.h"

static Class<GameMain> gameMainEntry{"GameMain"};

namespace {
// One that fails does not keep the others from their turn.
struct Step {
  Step(const char* what, void (*action)()) : run([=] { Guarded(what, action); }) {}
  Step(ClientStep::Slot slot) : run([=] { ClientStep::Run(slot); }) {}
  std::function<void()> run;
};

void Take(std::initializer_list<Step> steps) {
  for (const Step& step : steps) step.run();
}

void TellOfNewConnection() { EventManager::TriggerEvent(CommonEvent::On_ReconnectNet); }
void ForgetLastFight() { NetSceneReference::Instance().lastFightType = BattleSkipType::Town; }

void ForgetActivityJumps() { Data<ActivityStaticData>().ClearStaticData(); }

void EndLaunch() {
  if (auto* performance = PerformanceManager::Instance()) performance->SetIsLaunch(false);
}

void ResetNetwork() {
  NetworkDriver::Instance().Reset();
  NetworkDriver::Instance().shieldBoxOnce = false;  // a full server that kept the line open has not used it up
}

void HideLoading() {
  if (auto* loading = LoadingPanel::Instance()) loading->HideLoading();
}

// Before the first settings were stored all would read as off, and stay so.
void ReadSettings() {
  if (!GameSettingData::isInitFirstTime()) GameSettingData::ReadLocalData();
}

void ForgetAccount() {
  GameConfigData::Reset();
  Account().Reset();
  UIServer::HasConnect = false;
}
}

void GameMain::OnCreate() {
  instance = this;
  if (!node.Parent()) node.Survive();
  GameManager::Instance().gameStageManager.InitStageManager();
  isSDKLogin = false;
  LogPrinterController::Instance();  // the log's files hold all that follows
}

void GameMain::OnStart() {
  TheScreen().maySleep = false;
  SocialSdk::Instance().ActivateApp();
  NetworkLogicController::Instance().InitNetworkDriver();
  TimerManager::Instance().Init();
  AudioTool::Instance().InitAudio();
  UIEffectManager::Clear();
  IAPHandler::Bootstrap();
  GameManager::Instance().Start();
}

void GameMain::OnFrame() {
  if (std::exchange(goesBack, false)) TearDown();
  GameManager::Instance().Update();
  CdManager::Instance().Update(TheClock().unscaledDelta);
  MarqueeCtrl::Instance().Update();
  MarqueeMedalCtrl::Instance().Update();
  TimeManager::Instance().Update(TheClock().delta);
}
void GameMain::OnLateFrame() { GameManager::Instance().LateUpdate(); }
void GameMain::OnPhysicsStep() { GameManager::Instance().FixedUpdate(); }

// The server hears of it from the network driver.
void GameMain::OnPause(bool pause) { GameObjManager::OnApplicationPause(pause); }

// The callers are handlers, boxes and listeners, which all end here.
void GameMain::BackToLogin() {
  if (instance) instance->goesBack = true;
}

void GameMain::TearDown() {
  Take({
      {"auto-chess", [] { AutoChessManager::Ins().ClearManager(); }},
      ClientStep::UnloadDriftBottleScene,
      {"listeners of the connection", &TellOfNewConnection},
      {"the last fight", &ForgetLastFight},
      {"performance", &EndLaunch},
      ClientStep::ResetCameraGesture,
      ClientStep::ResetCameraModel,
      ClientStep::UnInitShaders,
      {"reconnecting", [] { NetworkLogicController::Instance().UnInitializeReconnectLogic(); }},
      {"the fetch of the player", &GetPlayerInfoTool::UnInitialize},
      {"net modules", &NetModuleManager::UnInitializeAllModules},
      {"logic modules", &LogicModuleManager::UnInitializeAllModules},
      {"greetings", [] { GameEnterNoticeManager::Instance().OnReset(); }},
      {"network", &ResetNetwork},
      {"boxes", &MessageBoxManager::Clear},
      {"server time", &ServerTimerTool::Reset},
      {"sound", [] { AudioTool::Instance().ClearAudio(); }},
      {"cool-downs", [] { CdManager::Instance().Reset(); }},
      {"automatic healing", [] { AutoHpManager::Instance().UnInitialize(); }},
      ClientStep::ResetChatFiles,
      {"the channel's data", [] { PlayerSDKNeedData::Instance().ResetData(); }},
      {"the channel's answers", &SdkAnswers::ForgetPlayer},
      {"account", &ForgetAccount},
      {"settings", &ReadSettings},
      ClientStep::UnloadLadderFightVS,
      {"watching of fights", [] { BattleManager::Instance().ResetFightWatchType(); }},
      {"loading screen", &HideLoading},
      {"the last fight", &ForgetLastFight},  // a module may have set it as it ended
      {"downloads", [] { AssetDownloadDriver::Instance().Reset(); }},
      {"ping", [] { PingManager::Instance().UnInitialize(); }},
      ClientStep::ClearHelpFriendPath,
      ClientStep::ClearUnionFormations,
      ClientStep::ResetShipScene,
      ClientStep::RearmLadderWarWinner,
      {"activities", &ForgetActivityJumps},
      {"scene", [] { AssetManager::Instance().ClearCurrentScene(); }},
      {"listeners of the way back", [] { EventManager::TriggerEvent(CommonEvent::BackToLogin); }},
      {"listeners", &EventManager::ClearListener},
      {"the player's data", &LoginData::EndSession},
      {"effects", [] { EmberlinePoolManager::Instance().Clear(); }},
      {"copies", [] { GameObjectPoolManager::Instance().ClearAll(); }},
  });
  GameManager::Instance().BackToLogin();
}

void GameMain::OnNetworkReconnect() {
  if (UnionFightBattleCtrl::Instance().IsEnterUnionFight) Root().login.isAutoReconnectSeaFight = true;
  Take({
      ClientStep::UnloadDriftBottleScene,
      {"listeners of the connection", &TellOfNewConnection},
      {"the last fight", &ForgetLastFight},
      {"logic modules", &LogicModuleManager::ResetAllModules},
      ClientStep::ResetShipScene,
      ClientStep::ResetCameraGesture,
      ClientStep::ResetCameraModel,
      {"activities", &ForgetActivityJumps},
  });
}

void GameMain::ToBattle(FightType fightType) {
  using enum FightType;
  ClientStep::Run(ClientStep::StopTeamMatch);
  AutoPathManager::Instance().ClearPlayerAutoPathTarget();
  const bool mayBePartOfTask = fightType == Raid_Run_Copy || fightType == FieldPveCopy || fightType == TaskFight;
  if (!mayBePartOfTask) ClientStep::Run(ClientStep::ClearAutoCompleteTask);
  Root().fight.enableAutoModeInFight = TaskAutomationHelper::CheckEnableAutoModeInFight();
  if (auto* countDown = CountDown::Instance()) countDown->BreakCountDown();
  Take({ClientStep::CloseDialog, ClientStep::StopPlots});
  Log::Info("ToBattle");
  Root().fight.curFightType = std::to_underlying(fightType);
  GameManager::Instance().ToBattle();
}

bool GameMain::IsClientInBattle() { return BattleViewManager::enabled(); }

template ClassInfo& ClassInfo::Of<GameMain>();
