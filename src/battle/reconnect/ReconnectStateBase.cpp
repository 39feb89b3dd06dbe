/*
 * Loads what a rejoined battle needs, then asks the server how the fight stands. A room in the
 * answer goes to the subclass's GoOn; an error, an answer without a room or too long a wait goes
 * to Result, which ends the battle and returns to the previous scene.
 */
#include "battle/reconnect/ReconnectStateBase.h"

#include "assets/load_events/LoadEventManager.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/layers/BattleConnectLayer.h"
#include "protocol/battle.h"
#include "protocol/system.h"
#include "scene/SceneManager.h"

Routine ReconnectStateBase::LoadAndAsk() {
  BattleViewManager& manager = viewCtrl.manager;
  manager.LoadBattlePanel();
  co_await Until{[&] { return manager.IsBattlePanelLoaded(); }};
  BattleManager::Instance().GetCurResolve()->LoadResultPrefabCache();
  viewCtrl.LoadCommonResource();
  viewCtrl.LoadUnitResources();
  co_await Until{[&] { return !manager.loadEventManager->IsLoading(); }};
  if (viewCtrl.isBattleOver) {
    Result();
  } else {
    ReconnectRefresh();
  }
}

// A fight that has ended meanwhile is refused, or has no room.
void ReconnectStateBase::ReconnectRefresh() {
  On([](const msg::ErrorMessage& error) {
    if (error.opcode == msg::SCFightRefresh::Id) Result();
  });
  if (auto* live = BattleConnectLayer::Live()) live->CSFightRefresh();
  // Only Leave stops this timer, so GoOn has to lead out of this state even after a good answer.
  asking = viewCtrl.manager.Run(GiveUp());
}

Routine ReconnectStateBase::GiveUp() {
  co_await RealSeconds(longestWait);
  Result();
}

void ReconnectStateBase::OnNotifyRefresh(const msg::SCFightRefresh& refresh) {
  // Loading ends with this state's own request, so nothing that comes earlier can be its answer.
  if (!loading.Done()) return;  // it answers an older request
  if (refresh.room) {
    GoOn(refresh.room);
  } else {
    Result();
  }
}

void ReconnectStateBase::TakeRoom(const msg::Ref<msg::FightRoom>& room) {
  // Messages still queued belong to an older state than the room's and would be played on top of
  // it.
  if (auto* live = BattleConnectLayer::Live()) live->CleareQueue();
  viewCtrl.DropActions();
  viewCtrl.fightUid = room->roomUid;
  viewCtrl.Refresh(room);
  viewCtrl.ShowCurrentWaves();
  // There was no entrance to say so, and the wait for the skip button counts from it.
  if (viewCtrl.fightBeginTime < 0) viewCtrl.fightBeginTime = static_cast<float>(TheClock().time);
}

void ReconnectStateBase::Result() {
  BattleManager::Instance().End0();
  SceneManager::RequestBack2PreScene();
}
