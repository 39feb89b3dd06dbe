/*
 * Brings the player back into a running fight behind the loading screen. Enter builds the view
 * from the stored room and starts Load, which sets up camera and ground and then runs the shared
 * LoadAndAsk. The server's newer room arrives in GoOn, which replaces the stored one, opens the
 * panel and lets the heroes wait.
 */
#include "battle/reconnect/ReconnectState.h"

#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/cameras/BattleCameraSelector.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/BattlePanel.h"
#include "battle/states/BattleGround.h"
#include "battle/units/BattleRole.h"
#include "data/player/Me.h"
#include "data/player/StaticData.h"
#include "features/pvp/LadderFightVS.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraTools.h"
#include "startup/Events.h"
#include "tables/TableSceneFight.h"

void ReconnectState::Enter() {
  elapsedTime = 0;
  BattleGround::ShowRandomTip();
  EventManager::TriggerEvent(CommonEvent::ShowLoading, "", false, 3.f);
  viewCtrl.DropActions();
  viewCtrl.Refresh(Root().fight.reconnectSourceData);
  loading = viewCtrl.manager.Run(Load());
}

Routine ReconnectState::Load() {
  const TableSceneFight* row = BattleGround::RowOf(viewCtrl);
  CameraTools::Instance().SwitchBattleCamera(BattleCameraStyle{viewCtrl.battleCameraType});
  if (BattleCameraBase* camera = BattleViewManager::battleCamera()) {
    camera->Init(&viewCtrl.manager.node);
    camera->SwitchBattleCameraState(BattleCameraState::Rounding);
    if (row) camera->PushEvent(BattleCameraEvent::PlaySceneCamera{std::string(row->SceneCameraState)});
  }

  bool isThere = false;
  if (row) co_await BattleGround::Load(*row, isThere);
  // A missing row or ground does not stop the return: the fight then gets a default place.
  if (isThere) {
    BattleGround::TakeOver(viewCtrl, *row);
  } else {
    BattleGround::PlaceAt({});
  }
  co_await LoadAndAsk();
}

void ReconnectState::Update() {
  elapsedTime += TheClock().delta;
  BattleGround::ShowProgress(GetLoadProgress());
}

// Told from the time since Enter, not from what has been loaded.
float ReconnectState::GetLoadProgress() const { return BattleGround::ProgressAfter(elapsedTime); }

void ReconnectState::Leave() {
  // Stops the load and the give-up timer, which would otherwise end the battle later.
  ReconnectStateBase::Leave();
  LadderFightVS::UnLoad();
  EventManager::TriggerEvent(CommonEvent::HideLoading);
}

void ReconnectState::GoOn(const msg::Ref<msg::FightRoom>& room) {
  TakeRoom(room);
  const BattleRole* own = viewCtrl.GetMySelfRole();
  // Needs the roles of the new room, so it follows TakeRoom. A speed other than X1 is kept.
  if (own && viewCtrl.GetFightSpeedType() == FightSpeedType::X1) viewCtrl.TakeUpSpeed(own->autoState);
  viewCtrl.Panel()->Init();
  viewCtrl.HeroWait();
}
