/*
 * Prepares the show behind the loading screen. Enter() sets up the manager, controls and camera
 * and starts loading the panel; Load() then waits for ground, panel and units in turn and finally
 * moves on to the entrance.
 */
#include "battle/simulation/ResLoadStateBattleSimulation.h"

#include "assets/load_events/LoadEventManager.h"
#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/cameras/BattleCameraSelector.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/simulation/SimulationBattleManager.h"
#include "battle/states/BattleGround.h"
#include "battle/units/BattleHero.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraTools.h"
#include "startup/Events.h"
#include "tables/TableSceneFight.h"

void ResLoadStateBattleSimulation::Enter() {
  BattleGround::ShowRandomTip();
  EventManager::TriggerEvent(CommonEvent::ShowLoading, "", false, 3.f);
  viewCtrl.ResetSpecialSceneLightAnim();
  // The hero lists that viewCtrl hands out come from this manager, so it must be set up before
  // Load() walks through them.
  SimulationBattleManager::Instance().Init();
  viewCtrl.InitCtrls();
  CameraTools::Instance().SwitchBattleCamera(BattleCameraStyle::Simulation);
  viewCtrl.manager.LoadBattlePanel();
  viewCtrl.manager.Run(Load());
}

Routine ResLoadStateBattleSimulation::Load() {
  BattleViewManager& manager = viewCtrl.manager;
  // May be null: then ground and music are left out, but panel and units are loaded all the same.
  const TableSceneFight* dictScene = BattleGround::RowOf(viewCtrl);
  bool isThere = false;
  if (dictScene) co_await BattleGround::Load(*dictScene, isThere);
  co_await NextFrame();
  // The loading of the panel was started in Enter(), before this routine.
  co_await Until{[&] { return manager.IsBattlePanelLoaded(); }};

  if (dictScene) BattleGround::TakeOver(viewCtrl, *dictScene);
  if (dictScene && !dictScene->SceneMusic.empty()) {
    AudioTool::Instance().LoadAndPlayBackgroundMusic(std::string(dictScene->SceneMusic));
  }
  viewCtrl.LoadCommonResourceWithoutUIEvent();
  // All units ask for their resources first, and one wait covers them together. Only then is each
  // told that it is complete, so none is finished while another still loads.
  for (BattleHero* hero : viewCtrl.GetAllBattleHeros()) hero->LoadResource();
  co_await Until{[&] { return !manager.loadEventManager->IsLoading(); }};
  for (BattleHero* hero : viewCtrl.GetAllBattleHeros()) hero->OnLoadResourceComplete(true);
  co_await NextFrame();

  // The loading screen goes only now, a frame after the units were completed.
  EventManager::TriggerEvent(CommonEvent::HideLoading);
  if (BattleCameraBase* camera = BattleViewManager::battleCamera()) camera->Init(&manager.node);
  viewCtrl.Entrance();
}
