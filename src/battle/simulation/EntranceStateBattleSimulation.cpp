/*
 * Plays the opening as one routine on the battle manager: the boss's entrance animation, then a
 * camera flight, then the hand-over to the attack. Each step is awaited, so the fight can't begin
 * while a camera move is still going on.
 */
#include "battle/simulation/EntranceStateBattleSimulation.h"

#include "assets/AssetManager.h"
#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/cameras/PlayAniCamera.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/BattlePanel.h"
#include "battle/simulation/SimulationBattleHero.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "framework/events/EventManager.h"
#include "tables/TableConfig.h"

void EntranceStateBattleSimulation::Enter() { viewCtrl.manager.Run(Play()); }

Routine EntranceStateBattleSimulation::Play() {
  viewCtrl.Panel()->Reset();
  co_await Seconds(0.1f);
  StandInPlace();
  entranceAnim.Init(viewCtrl);
  entranceAnim.Start(SimulationBattleManager::Instance().boss.Get());
  // The animation does not advance by itself here; it is stepped once per frame until it reports
  // its end.
  while (!entranceAnim.IsDone()) {
    co_await NextFrame();
    entranceAnim.Update();
  }
  entranceAnim.ResetCam();
  co_await FlyOverField();

  // Placed a second time, so that the fight starts from the default places whatever happened to
  // the units meanwhile.
  StandInPlace();
  BattleViewManager::battleCamera()->SwitchBattleCameraState(BattleCameraState::Rounding);
  EventManager::TriggerEvent(CommonEvent::ON_SHOW_ROUND_START);
  co_await Seconds(0.5f);
  viewCtrl.Panel()->Init();
  viewCtrl.Attack();
}

Routine EntranceStateBattleSimulation::FlyOverField() {
  const std::string folder = "restobundle/BattleDefaultRes/SceneCamera/", path = folder + "simulation_scene_cam";
  const auto look = AssetManager::Instance().LoadAssetImmediately<Template>(path);
  // Without the rig's template the flight is skipped and Play() goes on to the fight.
  if (!look) co_return;
  const Handle<Node> rig = Copy(*look, &viewCtrl.manager.node);
  AssetManager::Instance().UnloadAsset(path);

  // Set before Play(), since the callback clears it. Set afterwards, it could overwrite a callback
  // that came at once, and the wait below would never end.
  isFlying = true;
  rig->GetOrAdd<PlayAniCamera>().Play(folder + std::string(TableConfig::teamBossCamRes), "Show",
                                      *BattleViewManager::battleCamera()->mainCamera(),
                                      *viewCtrl.manager.loadEventManager, {}, [this] { isFlying = false; });
  co_await Until{[this] { return !isFlying; }};
  Destroy(rig.Get());
}

void EntranceStateBattleSimulation::StandInPlace() const {
  for (BattleHero* hero : viewCtrl.GetAllBattleHeros()) hero->battleHeroTransform->ResetPosition();
}
