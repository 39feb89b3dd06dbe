#include "battle/reconnect/ReconnectStateBase.h"

#include "assets/load_events/LoadEventManager.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/layers/BattleConnectLayer.h"
#include "protocol/battle.h"
#include "scene/SceneManager.h"

Routine ReconnectStateBase::LoadAndAsk() {
  BattleViewManager& manager = viewCtrl.manager;
  manager.LoadBattlePanel();
  co_await Until{[&] { return manager.IsBattlePanelLoaded(); }};
  BattleManager::Instance().GetCurResolve()->LoadResultPrefabCache();
  viewCtrl.LoadCommonResource();
  viewCtrl.LoadUnitResources();
  co_await Until{[&] { return !manager.loadEventManager->IsLoading(); }};
  viewCtrl.isBattleOver ? Result() : ReconnectRefresh();
}

void ReconnectStateBase::ReconnectRefresh() {
  if (auto* live = BattleConnectLayer::Live()) live->CSFightRefresh();
}

void ReconnectStateBase::TakeRoom(const msg::SCFightRefresh& refresh) {
  if (auto* live = BattleConnectLayer::Live()) live->CleareQueue();
  viewCtrl.DropActions();
  if (refresh.room) {
    viewCtrl.fightUid = refresh.room->roomUid;
    viewCtrl.Refresh(refresh.room);
  }
  viewCtrl.ShowCurrentWaves();
  // There was no entrance to say so, and the wait for the skip button counts from it.
  if (viewCtrl.fightBeginTime < 0) viewCtrl.fightBeginTime = static_cast<float>(TheClock().time);
}

void ReconnectStateBase::Result() {
  BattleManager::Instance().End0();
  SceneManager::RequestBack2PreScene();
}
