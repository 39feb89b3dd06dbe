/*
 * Holds the loading steps that the chess boards share. Derived states call TakeRoom first and then
 * await LoadPanel and LoadUnits, since the later steps work on the refreshed view.
 */
#include "battle/states/ResLoadStateChess.h"

#include "assets/load_events/LoadEventManager.h"
#include "battle/attacks/HitStopCtrl.h"
#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/BattleHero.h"
#include "protocol/battle.h"

void ResLoadStateChess::TakeRoom(const msg::Ref<msg::FightRoom>& room) {
  viewCtrl.fightUid = room->roomUid;
  viewCtrl.Refresh(room);
  viewCtrl.hitStopCtrl->SetEnable(false);
}

Routine ResLoadStateChess::LoadPanel() {
  viewCtrl.manager.LoadBattlePanel();
  co_await Until{[this] { return viewCtrl.manager.IsBattlePanelLoaded(); }};
}

// The centre is taken by value because the routine outlives the call that started it.
Routine ResLoadStateChess::LoadUnits(Vec3 centre) {
  BattleViewManager& manager = viewCtrl.manager;
  manager.node.SetPosition(centre);
  viewCtrl.LoadCommonResource();
  viewCtrl.LoadUnitResources();
  co_await NextFrame();
  co_await Until{[&] { return !manager.loadEventManager->IsLoading(); }};
  // The units are told only when nothing is loading any more, and before the camera is set up on
  // their node.
  for (BattleHero* hero : viewCtrl.GetAllBattleHeros()) hero->OnLoadResourceComplete(true);
  co_await NextFrame();
  if (BattleCameraBase* camera = BattleViewManager::battleCamera()) camera->Init(&manager.node);
  viewCtrl.ShowCurrentWaves();
}
