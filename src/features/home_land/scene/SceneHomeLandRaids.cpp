/*
 * Plays the scene's side of raiding: visiting another player's home, coming back, and watching a
 * ship fight. A preview message is turned into a HomeLand kept in home.otherHomeData, and
 * ShowEnemyHome then swaps the map behind a loading curtain; ShowOwnHome does the same for the way
 * back. Settle messages are kept in home, and WatchFight moves the camera and hands it
 * CreateShipMoveAnim as the callback. The ship is held in fightShip until HOME_LAND_FIGHT_ANIM
 * brings the phase ShipGone or another show replaces it.
 */
#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "common/Nodes.h"
#include "data/player/PlayerRoleData.h"
#include "data/ships/ShipData.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomePageBaseParam.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "features/home_land/scene/HomeLandShip.h"
#include "features/home_land/scene/SceneHomeLand.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TableSceneBlo.h"
#include "render/cameras/CameraTools.h"
#include "startup/loading/LoadingPanel.h"
#include "ui/pages/PageManager.h"

using namespace CommonEvent;
using enum HomelandCamp;

void SceneHomeLand::HearFights() {
  On(&SceneHomeLand::OnPreview);
  On([this](const msg::SCHomeLandFightSettle& told) {
    home.fightSettle = told;
    WatchFight(true);
  });
  On([this](const msg::SCHomeLandDefenderFightSettle& told) {
    // News of being attacked counts only while the player's own home is the current one. The
    // settlement is kept even if the camera is elsewhere, but the show then doesn't start.
    if (home.Camp != MySelf) return;
    home.defenderSettle = told;
    using enum CameraTools::CameraType;
    if (CameraTools::Instance().CurrentCameraType() == HomelandOverviewCamera) WatchFight(false);
  });
  On(HOME_LAND_FIGHT_ANIM, [this](int phase) {
    enum { Settled, ResultClosed, ShipGone };
    // WatchFight sends phase 0 through this same event, so Settled must not end the show here.
    if (phase == ShipGone) EndFightShow();
  });
}

void SceneHomeLand::OnPreview(const msg::SCDetectCanRobPlayer& told) {
  // Without info nothing changes: the camp, the other home's data and the map stay as they are.
  if (!told.info) return;
  const auto& target = *told.info;
  HomeLand other;
  // Keyed by id, so a plot listed twice keeps its last entry.
  for (const auto& plot : target.gridAreas) other.gridInfo[plot->id] = plot;
  for (const auto& dress : target.gridDressInfos) other.gridDressInfos[dress->dressGridId] = dress;
  other.PlayerInfo = msg::PlayerDisplayInformation{
      .playerId = target.playerId, .serverId = target.serverId, .nickName = target.name, .icon = target.icon};
  other.Prosperity = target.prosperity;
  other.WarValue = target.warValue;
  other.monthCardEndTime = target.monthCardTime;
  // Camp and data go in before the routine runs, as its RefreshAll takes no argument and has to
  // find them in home.
  home.SetCamp(Enemy);
  home.otherHomeData = std::make_shared<HomeLand>(std::move(other));
  home.detectInfo = told.info;
  Run(ShowEnemyHome(told.info));
}

static void ShowCurtain(bool isShown) {
  auto* curtain = LoadingPanel::Instance();
  if (!curtain) return;
  if (isShown) return curtain->ShowHomeLoading();
  curtain->HideLoading();
}

// The map of that scene, unless it is the one that is there.
Routine SceneHomeLand::ChangeMap(int sceneId) {
  const auto* row = TableSceneBlo::GetTableSceneClient(sceneId);
  // An unknown scene, or one whose root object is already there, loads nothing. The half second
  // still passes, so the curtain doesn't just flicker.
  if (!row || CommonMethod::GetGameObjectAtPath(row->sceneName)) {
    co_await Seconds{0.5f};
    co_return;
  }
  const std::string path = AssetPrefixes::mapPrefix + std::string(row->sceneResName);
  co_await CoroutineManager::Instance().Run(AssetManager::Instance().LoadSceneAsync(path, false));
}

Routine SceneHomeLand::ShowEnemyHome(msg::Ref<msg::HomeLandDetectInfo> target) {
  ShowCurtain(true);
  co_await ChangeMap(GetDressSceneId(Enemy));
  PageManager::Instance().CloseNormalUIs();
  RefreshAll();
  // The refresh and the camera come while the curtain is still up, so the change of homes isn't
  // seen.
  ShowFromAbove();
  EventManager::TriggerEvent(HOME_LAND_ENTER_ENEMY, target);
  co_await Seconds{0.5f};
  ShowCurtain(false);
}

Routine SceneHomeLand::ShowOwnHome(bool wasLeft) {
  ShowCurtain(true);
  co_await ChangeMap(GetDressSceneId(MySelf));
  RefreshAll();
  co_await Seconds{1};
  ShowCurtain(false);
  // Unless another home was left, FromPlunderPage and otherHomeData are not touched.
  if (!wasLeft) co_return;
  ReopenRaidPages();
  home.otherHomeData = nullptr;
}

void SceneHomeLand::ReopenRaidPages() {
  // The flag is cleared as it is read, so one return reopens the pages once. The house page goes
  // first and the plunder page after it.
  if (!std::exchange(home.FromPlunderPage, false)) return;
  const auto house = home.GetFixBuilding(msg::HomeBuildingType::WarHouse);
  const HomePageBaseParam param{.gridId = house ? int{house->id} : 0};
  auto& pages = PageManager::Instance();
  pages.OpenPage("HomeLandHousePage", param, PageLayer::UI_Normal);
  pages.OpenPage("HomePlunderPage", {}, PageLayer::UI_Normal);
}

void SceneHomeLand::WatchFight(bool isAttack) {
  constexpr Vec3 place{90, 45, -123}, view{22, -30, 0};
  constexpr float fov = 30;
  home.homeLandCameraController().isFoucusingBuilding = true;
  // Phase 0 is Settled in the enum of HearFights.
  EventManager::TriggerEvent(HOME_LAND_FIGHT_ANIM, 0);
  EventManager::TriggerEvent(HOME_LAND_HIDE_BUILDING_UI);
  home.OnChangeHomelandView(false);
  home.MoveHomeLandOverviewCamera(place, Quat::Euler(view), fov, [this, isAttack] { CreateShipMoveAnim(isAttack); });
  home.SetCharacterVisible(false);
  home.SetJoystickEnable(false);
}

void SceneHomeLand::EndFightShow() {
  // The pointer is emptied before Leave is called, so a second call finds no ship and does
  // nothing.
  if (fightShip) std::exchange(fightShip, nullptr)->Leave();
}

void SceneHomeLand::CreateShipMoveAnim(bool isAttack) {
  EndFightShow();
  // A ship of an earlier show is gone by now, even if no new one can start. A defence needs
  // defenderSettle for the attacker's ship; an attack does not.
  if (!HomeLandRoot || (!isAttack && !home.defenderSettle)) return;
  fightShip = HomeLandShip::CreateShipCurve(*HomeLandRoot);
  if (!fightShip) return;
  const auto own = Role().GetFightShipData();
  // An attack sails the player's own fight ship, or id 0 if there is none; a defence sails the
  // attacker's.
  fightShip->StartMove(!isAttack ? int{home.defenderSettle->attackerShipId} : own ? own->shipId : 0, isAttack);
  using enum CommonEffectResId;
  auto& effects = CommonEffectManager::Instance();
  effects.PlayEffectImmediate(isAttack ? HomeLand_Began_To_Attack : HomeLand_Enemy_Attack, effects.UIRoot());
}
