#include "startup/GameMain.h"

#include "base/Clock.h"
#include "battle/BattleViewManager.h"
#include "battle/FightType.h"
#include "common/Events.h"
#include "data/player/StaticData.h"
#include "engine/device/Screen.h"
#include "features/recharge/store/IAPHandler.h"
#include "features/tasks/TaskAutomationHelper.h"
#include "features/team/TeamTools.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "framework/time/CdManager.h"
#include "framework/time/TimeManager.h"
#include "framework/time/TimerManager.h"
#include "network/session/NetworkLogicController.h"
#include "platform/LogPrinterController.h"
#include "platform/SocialSdk.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/objects/GameObjManager.h"
#include "startup/device/PerformanceManager.h"
#include "startup/Events.h"
#include "startup/GameManager.h"
#include "startup/loading/CountDown.h"
#include "startup/LoginLife.h"
#include "story/dialogs/DialogManager.h"
#include "story/PlotManager.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/marquee/MarqueeCtrl.h"

static Class<GameMain> gameMainEntry{"GameMain"};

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
  LoginLife::End();
  GameManager::Instance().BackToLogin();
}

void GameMain::OnNetworkReconnect() {
  const auto& seaFight = UnionFightBattleCtrl::Instance();
  const bool isOver = seaFight.GetCurrentStateType() == UFState::End;  // whoever reads its result is in no other
  if (seaFight.IsEnterUnionFight && !seaFight.isReplay && !isOver) Root().login.isAutoReconnectSeaFight = true;
  LoginLife::GoOn();
}

void GameMain::ToBattle(FightType fightType) {
  using enum FightType;
  TeamTools::TeamStopMatch();
  AutoPathManager::Instance().ClearPlayerAutoPathTarget();
  const bool mayBePartOfTask = fightType == Raid_Run_Copy || fightType == FieldPveCopy || fightType == TaskFight;
  if (!mayBePartOfTask) EventManager::TriggerEvent(CommonEvent::ON_STOP_TASK_AUTOMATION, false, false);
  Root().fight.enableAutoModeInFight = TaskAutomationHelper::CheckEnableAutoModeInFight();
  if (auto* countDown = CountDown::Instance()) countDown->BreakCountDown();
  DialogManager::CloseCurrentModalDialog();
  PlotManager::UnloadAllPreloadedPlots();
  PlotManager::Instance().StopCurrentPlotSequence();
  Log::Info("ToBattle");
  Root().fight.curFightType = std::to_underlying(fightType);
  GameManager::Instance().ToBattle();
}

bool GameMain::IsClientInBattle() { return BattleViewManager::enabled(); }

template ClassInfo& ClassInfo::Of<GameMain>();
