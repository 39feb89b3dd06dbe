/*
 * Loads the pieces for a war-chess board and hands them over. The begin message brings the room,
 * sets the board's camera and starts Load, which awaits panel and units, announces the units by
 * event and puts everything to rest. It ends in None and not in an entrance, so no turn starts
 * from here.
 */
#include "battle/states/ResLoadStateWarChess.h"

#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraSelector.h"
#include "battle/cameras/rigs/FixedBattleCamera.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/BattlePanel.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "framework/events/EventManager.h"
#include "protocol/battle.h"
#include "render/cameras/CameraTools.h"

void ResLoadStateWarChess::OnFightDataCallback(const msg::SCFightBegin& begin) {
  // Without a room nothing is touched, and a load already under way goes on.
  if (!begin.room) return;
  TakeRoom(begin.room);
  FilmBoard();
  // A repeated begin message stops the former load, or two routines would work on the same units.
  loading.Stop();
  loading = viewCtrl.manager.Run(Load());
}

void ResLoadStateWarChess::FilmBoard() {
  auto& cameras = CameraTools::Instance();
  cameras.battleCameraSelector().SwitchBattleCameraStyle(BattleCameraStyle::Fixed);
  // The cast yields null for any other kind of camera, which is then left alone.
  if (auto* rig = dynamic_cast<FixedBattleCamera*>(BattleViewManager::battleCamera())) {
    rig->ChangeOutCamera(cameras._warChessCamera);
  }
}

Routine ResLoadStateWarChess::Load() {
  co_await LoadPanel();
  co_await LoadUnits({});
  SendHeroInsLoadedEvent(viewCtrl);
  // Needs the panel and the units, so it cannot come before the two loads above.
  Rest(viewCtrl);
  viewCtrl.CSFightAutoSetting();
  viewCtrl.Panel()->Init();
  viewCtrl.fightBeginTime = static_cast<float>(TheClock().time);
  viewCtrl.None();
}

void ResLoadStateWarChess::SendHeroInsLoadedEvent(BattleViewCtrl& battle) {
  EventManager::TriggerEvent(CommonEvent::ON_WC_VIEW_2_LOGIC_HERO_LOADED,
                             WCHeroInsLoaded{battle.unitManager->GetAllBattleHeroGamObjs()});
}

void ResLoadStateWarChess::Rest(BattleViewCtrl& battle) {
  battle.Panel()->Reset();
  for (BattleHero* hero : battle.GetAllBattleHeros()) {
    hero->battleHeroCtrl->PlayIdle(false);
    hero->battleHeroCtrl->Idle();
  }
}
