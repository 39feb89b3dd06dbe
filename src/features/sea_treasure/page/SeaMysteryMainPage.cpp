/*
 * Runs the page of the treasure map, for the hunt as well as for the search of areas. DoOpen
 * subscribes to the events and enters the scene; OnMapReady then builds ground, units, camera,
 * stick and minimap, and LeaveMap takes them down. Events refresh the bars and areas, while
 * OnFrame keeps the clock, the minimap and the battle buttons current. Game state stays in
 * SeaTreasureCtrl and STUnitManager, and the ship is looked up at each use, since there may be
 * none.
 */
#include "features/sea_treasure/page/SeaMysteryMainPage.h"

#include "assets/AssetManager.h"
#include "common/PageShortcuts.h"
#include "engine/bundles/TextAsset.h"
#include "features/rewards/ShowReceived.h"
#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/map/STCommonMethod.h"
#include "features/sea_treasure/page/SeaTreasurePreviewPage.h"
#include "features/sea_treasure/page/STMiniMap.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "framework/input/Joystick.h"
#include "framework/time/ServerTimerTool.h"
#include "local_servers/state/TreasureMap.h"
#include "render/cameras/CameraTools.h"
#include "render/tweeners/ArtTweens.h"
#include "scene/Events.h"
#include "scene/JoyStickManager.h"
#include "scene/navigation/PathUtil.h"
#include "scene/objects/GameObjManager.h"
#include "scene/SceneManager.h"
#include "scene/world_ui/SceneUIManager.h"
#include "startup/loading/Curtain.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableShip.h"
#include "ui/boxes/Confirm.h"
#include "ui/shared_pages/ExplainType.h"

static const PageClass<SeaMysteryMainPage> seaMysteryMainPageEntry{
    "SeaMysteryMainPage", {.showScene = true, .showModules = {"JoystickModule", "MiniMapModule"}}};

static SeaTreasureCtrl& Game() { return SeaTreasureCtrl::Instance(); }
// The flag counts only outside a search of areas, which is not ended by it.
static bool IsHuntOver() { return Game().isHuntOver && !Game().IsSearch(); }
static STPlayerUnit* PlayerShip() { return STUnitManager::Instance().GetPlayerUnit(); }

void SeaMysteryMainPage::Sample() {
  Game().hideAreaInfo = sample::TreasureMap();
  Game().GameEndTime = ServerTimerTool::CurrentTime() + std::chrono::minutes(12);
}

void SeaMysteryMainPage::DoOpen() {
  QXPage::DoOpen();
  if (IsHuntOver()) return Close();  // it ended behind a battle
  // Hidden until OnMapReady, since there is nothing to steer or show before the scene has come.
  content.SetActive(false);
  topModule.SetActive(false);
  On(CommonEvent::ST_SHIP_RETURN, &Self::OnShipReturn);
  On(CommonEvent::ST_AREAINFO_UPDATE, &Self::ShowAreas);
  On(CommonEvent::ST_SELECT_TARGET, &Self::ShowTarget);
  On(CommonEvent::ST_PLAYERHP_UPDATE, &Self::ShowPlayer);
  On(CommonEvent::ST_LEAVE_MAINSCENE, [this] {
    if (IsHuntOver()) OnClickClosePage();
  });
  On(CommonEvent::On_SceneDestroy, [this] { Close(); });  // the player is somewhere else
  On(&Self::HideTreasureFightSettle);
  scene.Enter(*this, {this, &Self::OnMapReady});
}

void SeaMysteryMainPage::DoClose(bool immediately) {
  // Read before scene.Leave(), because the check at the end needs to know how things stood when
  // closing began.
  const bool wasThere = scene.IsThere();
  // Has to run before the scene is left, while the things it takes down are still there.
  if (wasThere) LeaveMap();
  scene.Leave();
  SeaTreasureCtrl::SendLeaveHideTreasure();
  QXPage::DoClose(immediately);
  // The world was cleared for a map that did not come.
  const bool isNowhere = SceneManager::Instance().currentScene && !GameObjManager::GetHostPlayer();
  // Asks for the way back only if the map was never reached. If it was, that is left to
  // OnClickClosePage, and closing because the scene was destroyed must not ask at all.
  if (!wasThere && isNowhere) SceneManager::RequestBack2PreScene();
}

// The sea.

void SeaMysteryMainPage::OnMapReady() {
  // The ground comes first: taps and steps of the units ask PathUtil where they may go.
  LoadGround();
  content.SetActive(true);
  lookAround->SetParent(&SceneUIManager::Instance().UIRoot(), Keep::Local);  // or it would take the chests' taps
  // First among its siblings, so the widgets of the scene UI lie over it and get their taps before
  // it does.
  lookAround->SetIndex(0);
  // Must come before ShowPlayer and ShowAreas below: the first needs the player's ship, and the
  // manager ignores areas until it is inited.
  SeaTreasureManager::Instance().Init();
  CameraTools::Instance().SwitchSeaTreasureCamera();
  TakeStick();
  STMiniMap::Begin();
  ShowPlayer();
  ShowAreas();
}

void SeaMysteryMainPage::LeaveMap() {
  // Back under the page's own content, or it would stay behind in the scene UI, which does not
  // belong to this page.
  lookAround->SetParent(&*content, Keep::Local);
  // A countdown left running could still send its search after the map is gone.
  STCommonMethod::BreakSearch();
  JoyStickManager::Instance().UnRegisterSTJoyStick();
  SeaTreasureManager::Instance().Uninit();
  PathUtil::Instance().Clear();
  CameraTools::Instance().SwitchSceneCamera(true, true);
  STMiniMap::End();
}

void SeaMysteryMainPage::LoadGround() const {
  const std::string path = fmt::format("navigation/{}_nav", scene.Name());
  auto& assets = AssetManager::Instance();
  const auto text = assets.LoadAssetImmediately<TextAsset>(path);
  Node* root = Find("/" + scene.Name());
  // Needs both the navigation text and the scene's root node, which is found by the scene's own
  // name.
  if (text && root) {
    // Counts the tweened nodes on the FloatingGround layer; PathUtil is given their number along
    // with the text.
    const auto floating = std::ranges::count_if(root->GetAllBelow<ArtTweenPosition>(), [](const auto* tween) {
      return tween->node.Layer() == layers::FloatingGround;
    });
    PathUtil::Instance().LoadFromTextAsset(*text, static_cast<int>(floating));
  }
  // Comes after the text has been parsed, and also runs when the root was missing, so the asset is
  // not kept for nothing.
  if (assets.WillLoadAsset(path)) assets.UnloadAsset(path);
}

void SeaMysteryMainPage::TakeStick() {
  const auto steer = [](Vec2 direction) {
    // Steering ends a look around: the camera returns to the ship before it moves.
    SeaTreasureManager::FollowPlayer();
    // The stick's up becomes the map's z: (0, 1) steers towards (0, 0, 1).
    if (auto* ship = PlayerShip()) ship->Steer({direction.x, 0, direction.y});
  };
  const auto letGo = [] {
    if (auto* ship = PlayerShip()) ship->LetGo();
  };
  // The stick receives the taps that fall on it, so they are passed on here in the same way as
  // STEventPanal does for the rest of the sea.
  const auto tap = [] {
    const auto* module = JoystickModule::Find();
    const auto* stick = module ? module->JoystickComp() : nullptr;
    if (!stick) return;
    EventManager::TriggerEvent(CommonEvent::ST_CLOSESEARCH_SCENEUI);
    SeaTreasureManager::Instance().Click(stick->LastPointerEventPosition());
  };
  JoyStickManager::Instance().RegisterSTJoyStick({}, steer, letGo, tap);
}

// What is shown.

void SeaMysteryMainPage::ShowPlayer() {
  const auto* ship = PlayerShip();
  if (!ship) return;
  playerHp = ship->HpPart();
  hpText = ship->HpText();
  playerFightPower = ship->FightPower;
  // Without a row for the ship the icon becomes empty.
  playerShipIcon = FieldOr(tableShipDao.GetById(ship->ShipId), &TableShip::shipIcon, {});
}

void SeaMysteryMainPage::ShowTarget() {
  const auto* ship = PlayerShip();
  const auto* target = ship ? ship->targetUnit() : nullptr;
  // The bar at the top stands for a duel: it is hidden as soon as the ship has no target, or there
  // is no ship.
  topModule.SetActive(target != nullptr);
  if (!target) return;
  playerTopHp = ship->HpPart();
  playerTopFight = ship->FightPower;
  enemyTopHp = Clamp01(target->HpPercentage);
  enemyTopFight = target->FightPower;
}

void SeaMysteryMainPage::ShowAreas() {
  const auto& info = Game().areaInfo();
  const bool isSearch = Game().IsSearch();
  areas.SetActive(isSearch);
  holdBtn.SetActive(!isSearch);
  countDown1.SetActive(!isSearch);
  // Beyond this point `info` is used without a test, which rests on IsSearch().
  if (!isSearch) return;
  SeaTreasureManager::Instance().ShowAreas();
  // Only rewards not yet fetched get a box, so one that was taken is left out at the next update.
  const auto isWaiting = [](const auto& reward) { return reward->isGet == 0; };
  boxes.Show(info->getRewardNode | std::views::filter(isWaiting),
             [](STMainPageBox& box, const auto& reward) { box.SetBoxNode(reward->nodeId); });
}

void SeaMysteryMainPage::OnFrame() {
  // Frames also pass while the scene is still loading, when there is no map to read from.
  if (!scene.IsThere()) return;
  ShowTimeLeft();
  STMiniMap::Update();
  auto* ship = PlayerShip();
  if (!ship) return;
  // One status is compared with all three buttons, so at most one of them shows, and none during a
  // search.
  const auto next = ship->CheckOperationStatus();
  const bool isHunt = !Game().IsSearch();  // else a tap on a ship begins the fight
  cannonade.SetActive(isHunt && next == OperationStatus::Cannonade);
  battle.SetActive(isHunt && next == OperationStatus::Battle);
  plunder.SetActive(isHunt && next == OperationStatus::Plunder);
}

void SeaMysteryMainPage::ShowTimeLeft() {
  const TimeSpan left = Game().GameEndTime - ServerTimerTool::CurrentTime();
  // Minutes are not folded into hours: 75 minutes and 5 seconds give "75:05". Once the time is up,
  // the last text stays.
  if (left > TimeSpan()) countDown1 = fmt::format("{}:{:02}", static_cast<int>(left.TotalMinutes()), left.Seconds());
}

void SeaMysteryMainPage::HideTreasureFightSettle(const msg::SCHideTreasureFightSettle& result) {
  if (result.isSuccess == 1) ShowReceived(result.getResources);
  // Applied whether the fight was won or lost. Each monster that Apply returns goes back to
  // cruising, and only then does the player's ship end its battle.
  for (const auto& state : result.stateUpdates) {
    if (auto* monster = STUnitManager::Instance().Apply(*state)) monster->Fsm.SwitchState(MonsterShipState::Cruise);
  }
  if (auto* ship = PlayerShip()) ship->EndBattle();
}

// Buttons.

Routine SeaMysteryMainPage::AskToLeave() {
  // In the hunt the question also names what was found so far; in a search it does not.
  const std::string question =
      Game().IsSearch() ? T("SeaTreasure_LeaveSearch") : T("SeaTreasure_Leave") + Game().WhatWasFound();
  if (co_await Confirm(question)) OnClickClosePage();
}

void SeaMysteryMainPage::OnClickClosePage() {
  // Must be read before Close(), which leaves the scene and would change the answer.
  const bool wasThere = scene.IsThere();
  Close();
  if (!wasThere) return;  // closing has asked for the world where that is gone
  if (auto* loading = LoadingPanel::Instance()) loading->ShowLoading("", true, 3);
  // The page is closed by now, so the loading panel covers the time until the world is back.
  SceneManager::RequestBack2PreScene();
}

Routine SeaMysteryMainPage::ReturnToChoice() {
  LowerCurtainFor(0.4f);
  // Waits as long as the curtain was asked for, so that the page changes behind it.
  co_await Seconds(0.4f);
  Game().EnterSeaMysteryPage();
}

// The choice comes back once the server knows that the ship is home.
void SeaMysteryMainPage::OnClickGiveUp() { SeaTreasureCtrl::SendShipReturn(); }

void SeaMysteryMainPage::OnclickGetRewards() { OpenPage<SeaTreasurePreviewPage>(SeaTreasurePreviewPage::Available()); }

void SeaMysteryMainPage::OnClickMissionDispatch() {
  const auto& info = Game().areaInfo();
  // Any missionState other than 0 leads to the page of a running mission, 0 to the one for sending
  // it out. Before the server has told of the areas the button does nothing.
  if (info) OpenPage(info->missionState != 0 ? "SeaExploringPage" : "SeaExplorePage");
}

void SeaMysteryMainPage::OnClickOpenExplain() { CommonMethod::OpenExplainPage(ExplainType::SeaTreasure); }

void SeaMysteryMainPage::OnClickFire() {
  // As with the two buttons below, the ship itself decides what the press does; without a ship it
  // is ignored.
  if (auto* ship = PlayerShip()) ship->OnStartFire();
}
void SeaMysteryMainPage::OnClickBattle() {
  if (auto* ship = PlayerShip()) ship->OnStartBattle();
}
void SeaMysteryMainPage::OnClickPlunder() {
  if (auto* ship = PlayerShip()) ship->OnStartPluncher();
}
