#include "startup/GameMain.h"

#include "base/Clock.h"
#include "data/LoginData.h"
#include "data/settings/GameUserData.h"
#include "engine/device/Screen.h"
#include "framework/audio_input/AudioTool.h"
#include "framework/events/EventManager.h"
#include "framework/log_config/PlayerSDKNeedData.h"
#include "framework/time/CdManager.h"
#include "framework/time/ServerTimerTool.h"
#include "framework/time/TimeManager.h"
#include "framework/time/TimerManager.h"
#include "network/modules/LogicModuleManager.h"
#include "network/modules/NetModuleManager.h"
#include "network/NetworkDriver.h"
#include "network/session/NetworkLogicController.h"
#include "network/stats/PingManager.h"
#include "startup/assets/AssetManager.h"
#include "startup/pools/GameObjectPoolManager.h"
#include "startup/stages/GameStageManager.h"
#include "startup/updates/AssetDownloadDriver.h"
#include "ui/MessageBoxManager.h"
#include "ui/marquee/MarqueeCtrl.h"

static Class<GameMain> entry{"GameMain"};

void GameMain::OnCreate() {
  instance = this;
  if (!node.Parent()) node.Survive();
  GameStageManager::Instance().InitStageManager();
}

void GameMain::OnStart() {
  TheScreen().maySleep = false;
  NetworkLogicController::Instance().InitNetworkDriver();
  TimerManager::Instance().Init();
  AudioTool::Instance().InitAudio();
  GameStageManager::Instance().ChangeStage(StageType::CG);
}

void GameMain::OnFrame() {
  if (std::exchange(goesBack, false)) TearDown();
  GameStageManager::Instance().UpdateStageManager();
  CdManager::Instance().Update(TheClock().unscaledDelta);
  MarqueeCtrl::Instance().Update();
  MarqueeMedalCtrl::Instance().Update();
  TimeManager::Instance().Update(TheClock().delta);
}
void GameMain::OnLateFrame() { GameStageManager::Instance().LateUpdateStageManager(); }
void GameMain::OnPhysicsStep() { GameStageManager::Instance().FixedUpdateStageManager(); }

// The callers are handlers, boxes and listeners, which all end here.
void GameMain::BackToLogin() {
  if (instance) instance->goesBack = true;
}

void GameMain::TearDown() {
  const std::pair<const char*, void (*)()> steps[] = {
      {"reconnecting", [] { NetworkLogicController::Instance().UnInitializeReconnectLogic(); }},
      {"net modules", [] { NetModuleManager::UnInitializeAllModules(); }},
      {"logic modules", [] { LogicModuleManager::UnInitializeAllModules(); }},
      {"network", [] { NetworkDriver::Instance().Reset(); }},
      {"boxes", [] { MessageBoxManager::Clear(); }},
      {"server time", [] { ServerTimerTool::Reset(); }},
      {"sound", [] { AudioTool::Instance().ClearAudio(); }},
      {"cool-downs", [] { CdManager::Instance().Reset(); }},
      {"the channel's data", [] { PlayerSDKNeedData::Instance().ResetData(); }},
      {"account", [] { Account().Reset(); }},
      {"downloads", [] { AssetDownloadDriver::Instance().Reset(); }},
      {"ping", [] { PingManager::Instance().UnInitialize(); }},
      {"scene", [] { AssetManager::Instance().ClearCurrentScene(); }},
      {"event", [] { EventManager::TriggerEvent(CommonEvent::BackToLogin); }},
      {"listeners", [] { EventManager::ClearListener(); }},
      {"the player's data", [] { LoginData::EndSession(); }},
      {"copies", [] { GameObjectPoolManager::Instance().ClearAll(); }},
  };
  for (const auto& [what, step] : steps) Guarded(what, step);
  NOT_BUILT("cameras and the modes' own state on the way back to the login");
  GameStageManager::Instance().ChangeStage(StageType::CG);
}

void GameMain::OnNetworkReconnect() {
  EventManager::TriggerEvent(CommonEvent::On_ReconnectNet);
  LogicModuleManager::ResetAllModules();
  NOT_BUILT("the scene's part in a new connection");
}
