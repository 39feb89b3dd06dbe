/*
 * Finds the scene of a battle, loads it, and brings the battlefield, cameras and shadows to its
 * centre. RowOf picks the table row, Load brings the scene in, and TakeOver sets the battle up in
 * it. The loading screen's tip and bar are left alone while no panel exists.
 */
#include "battle/states/BattleGround.h"

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "data/common/DeviceMemory.h"
#include "engine/scenes/Scenes.h"
#include "queries/TableTipWordBlo.h"
#include "render/cameras/CameraTools.h"
#include "render/lighting/ShadowManager.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/Positions.h"
#include "tables/TableSceneFight.h"

const TableSceneFight* BattleGround::RowOf(const BattleViewCtrl& battle) {
  const TableSceneFight* own = tableSceneFightDao.GetById(battle.GetFightMapId());
  return own ? own : tableSceneFightDao.GetById(1);
}

std::string BattleGround::SceneNameOf(const TableSceneFight& row) {
  // "Maps/Sea/Port" gives "Port". Without a slash, rfind returns npos, and adding 1 wraps it to 0,
  // so the whole name is kept.
  return std::string(row.SceneResName.substr(row.SceneResName.rfind('/') + 1));
}

// A coroutine that holds both arguments by reference, so the row and the flag must live until it
// ends.
Routine BattleGround::Load(const TableSceneFight& row, bool& isThere) {
  constexpr double patience = 10;
  auto& assets = AssetManager::Instance();
  const std::string name = BattleManager::Instance().CurSceneName = SceneNameOf(row);
  const double start = TheClock().Real();
  // Real time is used, so the ten seconds do not depend on the battle's time scale.
  co_await Until([&] { return !assets.IsLoadingScene() || TheClock().Real() - start > patience; });
  isThere = !assets.IsLoadingScene();
  // A scene that is already loaded is simply shown again. Otherwise the same check runs once more
  // after loading, to activate the new scene and hide the others.
  if (!isThere || CheckExistScene(name)) co_return;
  const std::string path = AssetPrefixes::mapPrefix + std::string(row.SceneResName);
  co_await assets.LoadSceneAsync(path, !CommonMethod::IsLowMemoryDevice());
  CheckExistScene(name);
}

bool BattleGround::CheckExistScene(std::string_view sceneName) {
  for (Scene* scene : Scenes()) {
    const bool isWanted = scene->name == sceneName;
    if (isWanted) SetActiveScene(*scene);
    // The roots are copied into handles first, because switching a node can run code that adds or
    // destroys roots while the loop is under way. If no scene has the wanted name, the roots of
    // all loaded scenes end up hidden and the result is false.
    for (const Handle<Node> root : std::vector<Handle<Node>>(scene->Roots().begin(), scene->Roots().end())) {
      if (root) root->SetActive(isWanted);
    }
  }
  return FindScene(sceneName);
}

void BattleGround::PlaceAt(Vec3 centre) {
  BattleViewManager::Instance().node.SetLocalPosition(centre);
  CameraTools::Instance().node.SetLocalPosition(centre);
  ShadowManager::Instance().node.SetLocalPosition(centre);
}

void BattleGround::TakeOver(BattleViewCtrl& battle, const TableSceneFight& row) {
  PlaceAt(CommonMethod::GetPosition(row.SceneFightCenter));
  // Without a unit manager the fight counts as not huge.
  ShadowManager::Instance().SceneToBattle(!battle.unitManager || !battle.unitManager->IsHugeFight());
  battle.SetSceneObj(row);
  battle.SetSceneObjExtra(row);
}

void BattleGround::ShowRandomTip() {
  if (auto* loading = LoadingPanel::Instance()) loading->SetTipWord(TableTipWordBlo::GetRandomTip());
}

void BattleGround::ShowProgress(float percent) {
  // The panel takes a fraction: 70 becomes 0.7.
  if (auto* loading = LoadingPanel::Instance()) loading->SetPercent(percent / 100);
}
