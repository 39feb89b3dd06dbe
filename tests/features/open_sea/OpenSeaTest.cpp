/*
 * Runs the client against a game server in the same test and starts each case aboard, in the
 * running scene 14001. Actions go through the page's buttons, the ship's auto path or messages
 * pushed as the server would send them. Comes, Pass and SailTo step the server's world while they
 * wait, so both sides move on together. Results are read from KraPlayerData, the scene's objects
 * and the recorded requests.
 */
#include <gmock/gmock.h>

#include "base/Clock.h"
#include "common/Walks.h"
#include "features/open_sea/Events.h"
#include "features/open_sea/KraPlayerData.h"
#include "features/open_sea/windows/WindowArgs.h"
#include "features/tasks/TaskData.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "local_servers/state/Tasks.h"
#include "local_servers/state/World.h"
#include "protocol/guide.h"
#include "protocol/kra.h"
#include "protocol/scene.h"
#include "protocol/task.h"
#include "render/cameras/CameraController.h"
#include "render/Events.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/objects/GameKraMonsterManager.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "scene/objects/GamePickManager.h"
#include "scene/SceneManager.h"
#include "startup/loading/LoadingPanel.h"
#include "ui/pages/PageManager.h"

// The open sea from the harbour on: the player sails, shoots, finds things, runs dry, docks and changes ships.
namespace {
struct OpenSea : InGame {
  static constexpr int sea = 14001;

  void SetUp() override {
    InGame::SetUp();
    CommonMethod::AutoGotoSeaAreaScene(sea, [] {});
    // The scene and its page come first and the ship's model after them, as Own uses the player
    // object unchecked.
    ASSERT_TRUE(Until([] { return SceneManager::Instance().currentScene && IsAt(sea) && IsOpen("SeaAreaPage"); }, 60));
    ASSERT_TRUE(Until([] { return Own().modelObj(); }, 20));
    Advance(3);
  }
  static bool IsAt(int scene) {
    const auto& now = SceneManager::Instance().currentScene;
    // The number of the scene is not enough: it must also have reached the state in which its
    // logic runs.
    return now && now->SceneID == scene && now->sceneState == SceneState_LogicRun;
  }
  static KraPlayer& Own() { return *GameKraPlayerManager::Instance().PlayerObj; }
  static KraPlayerData& Voyage() { return KraPlayerData::Instance(); }
  static bool IsOpen(std::string_view page) { return PageManager::Instance().IsOpen(page); }
  static std::string Words(std::string_view path) {
    const Node* node = FindShown(path);
    // A missing node gives a readable text, so the comparison fails with a message instead of a
    // crash.
    return node ? node->Get<Text>()->GetText() : "(not shown)";
  }
  // The server goes by the clock too.
  template <class F>
  bool Comes(F test, double limit = 20) {
    // The comma steps the server first and then yields the test's value, so each check sees the
    // newest state.
    return Until([&] { return sample::WorldOf(game).Step(), test(); }, limit);
  }
  void Pass(double seconds) {
    const double end = TheClock().Real() + seconds;
    // The limit lies a second beyond the end, so that the clock ends the wait and not the limit.
    Comes([end] { return TheClock().Real() >= end; }, seconds + 1);
  }
  void SailTo(Vec3 place) {
    bool isThere = false;
    // Arrival is told by the callback, not measured. The wait after it gives ship and server time
    // to settle before the test goes on.
    Own().AutoPathTo(TInt3(place), [&] { isThere = true; });
    ASSERT_TRUE(Comes([&] { return isThere; }, 60));
    Pass(1.5);
  }
};

TEST_F(OpenSea, AShipSailsShootsAndIsShotAt) {
  KeepPicture("sea_arrival");
  const int fuel = Voyage().energyInfo->leftEnergy;
  Own().AutoPathTo(TInt3(Vec3{1060, 0, 260}), [] {});
  // The ship is still under way when the fuel is compared, so it has to be used up while sailing,
  // not just counted at the end.
  Pass(3);
  EXPECT_TRUE(Own().IsMoving());
  EXPECT_LT(Voyage().energyInfo->leftEnergy, fuel) << "on the way, too";
  SailTo({1030, 0, 225});

  Press("SeaAreaPage/cannon");
  ASSERT_TRUE(Voyage().attackTarget);
  // Copied, because the target in the voyage may change while the shot is on its way.
  const Handle<KraMonster> enemy = Voyage().attackTarget;
  Pass(0.3);
  KeepPicture("sea_shot");
  EXPECT_TRUE(FindShown("SeaAreaPage/cannon/mask"));
  Pass(1.5);
  EXPECT_LT(enemy->actorInfo.hp, 100);
  KeepPicture("sea_fight");
  // Being hit proves that the enemy has joined the fight, which is what must hold back the return
  // below.
  ASSERT_TRUE(Comes([] { return Own().actorInfo.hp < 100; }, 10));
  Press("SeaAreaPage/returnBtn");  // not while they shoot
  Pass(0.5);
  EXPECT_FALSE(game.Last<msg::CSKraReturn>());
  Pass(10);
  // Noted before the course is set. The same amount after the return shows that neither the order
  // to sail nor the way back has cost fuel.
  const int left = Voyage().energyInfo->leftEnergy;
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromPoint(sea, {1060, 0, 260}));
  Press("SeaAreaPage/returnBtn");
  ASSERT_TRUE(Comes([this] { return game.Last<msg::CSKraReturn>(); }, 10));
  // The place of return lies at about x 1000, well short of the 1060 the ship was sent to.
  ASSERT_TRUE(Comes([] { return std::abs(Own().Position().x - 1000) < 1; }, 10));
  Pass(1.5);
  EXPECT_EQ(Voyage().energyInfo->leftEnergy, left);
  EXPECT_FALSE(AutoPathManager::Instance().IsPlayerAutoPathingToTarget()) << "whoever returns has given that up";
}

TEST_F(OpenSea, ALookIntoTheBagChangesNothingAboard) {
  Press("acceler");
  ASSERT_TRUE(Comes([] { return Own().IsSpedUp() && FindShown("acceler/maskText"); }));
  Pass(1.5);
  const auto place = [] { return CameraController::Instance()->ParrentOffset->x; };
  // Measured while the ship is sped up. The camera must come back from there once the speed wears
  // off, even though the page was closed and opened in between.
  const float far = place();
  PageManager::Instance().OpenPage("BagPage");
  Advance(0.5);
  // The sea page must really have closed, or its return would show nothing about what is kept.
  ASSERT_FALSE(IsOpen("SeaAreaPage"));
  PageManager::Instance().ClosePage("BagPage");
  Frames(3);
  ASSERT_TRUE(IsOpen("SeaAreaPage"));
  EXPECT_TRUE(FindShown("acceler/maskText"));
  ASSERT_TRUE(Comes([] { return !Own().IsSpedUp(); }, 30));
  Pass(1.5);
  EXPECT_LT(place(), far);
}

TEST_F(OpenSea, EachFightIsAnnouncedAndSoIsItsEnd) {
  // State 1 begins a fight and 0 ends it. Half a second leaves the announcement on show for the
  // checks.
  const auto tell = [this](int isInFight) {
    game.Push(msg::SCKraSyncState{isInFight});
    Advance(0.5);
  };
  tell(1);
  EXPECT_TRUE(FindShown("SeaAreaPage/inFightPos"));
  KeepPicture("sea_battle_stations");
  Advance(2);
  EXPECT_FALSE(FindShown("SeaAreaPage/inFightPos"));
  PageManager::Instance().OpenPage("BagPage");
  // The end comes while the bag covers the sea page. It must not be announced late when that page
  // returns.
  tell(0);
  PageManager::Instance().ClosePage("BagPage");
  Advance(0.5);
  EXPECT_FALSE(FindShown("SeaAreaPage/outFightPos")) << "that is over";
  tell(1);
  EXPECT_TRUE(FindShown("SeaAreaPage/inFightPos"));
  // Sent half a second after the start, while that notice is still up: the end has to replace it,
  // not wait or lie beside it.
  tell(0);
  EXPECT_FALSE(FindShown("SeaAreaPage/inFightPos"));
  EXPECT_TRUE(FindShown("SeaAreaPage/outFightPos"));
}

TEST_F(OpenSea, AShipThatIsSentToAnotherOneStopsBesideHer) {
  const GameObj* pirate = GameKraMonsterManager::Instance().Objects().front();
  bool isThere = false;
  AutoPathHelper::PlayerAutoGotoGameObj(pirate->GUID, [&](const AutoPathResult&) { isThere = true; });
  ASSERT_TRUE(Comes([&] { return isThere; }, 60));
  // The ship has to stop between 11 and 17 away from the pirate, not on top of her.
  EXPECT_NEAR(Own().GroundDistanceTo(pirate->Position()), 14, 3);
}

TEST_F(OpenSea, CloudsPartAlsoWhereTheServerLetsNobodyReturn) {
  const auto areThere = [] { return LoadingPanel::Instance()->IsCloudMaskShow(); };
  game.Answer([](const msg::CSKraReturn&) -> msg::SCKraReturn { throw Refusal{"The wind has turned."}; });
  Press("SeaAreaPage/returnBtn");
  // The clouds must first be seen, as waiting for them to be gone would succeed at once otherwise.
  ASSERT_TRUE(Comes(areThere, 10));
  EXPECT_TRUE(Comes([&] { return !areThere(); }, 20));
}

TEST_F(OpenSea, WhatFloatsInTheWaterIsBroughtUpAndMayBeATask) {
  constexpr int lostCargo = 6104;
  // Accepted before the cargo is raised, so that the salvage can count towards it.
  Tell(msg::CSAcceptKraTask{.taskId = lostCargo});
  SailTo({1052, 0, 208});
  // Stays null where no salvage lies in the scene, which the check after the loop reports.
  Resource* wreck = nullptr;
  for (Resource* each : GamePickManager::Instance().Objects()) {
    if (each->resourceType == ResourceTypeDef::Kra_Salvage) wreck = each;
  }
  ASSERT_TRUE(wreck);
  ASSERT_TRUE(Comes([] { return FindShown("KraResourceHead/root"); }, 10));
  Press("KraResourceHead/root");
  ASSERT_TRUE(Comes([] { return IsOpen("SalvageWindow"); }, 10));
  Pass(2.6);
  KeepPicture("sea_salvage");
  ASSERT_TRUE(Comes([] { return IsOpen("SeaAreaGetPage"); }, 15));
  KeepPicture("sea_salvaged");
  ClosePage("SeaAreaGetPage");
  Pass(1);
  ASSERT_TRUE(TaskData::Instance().GetTask(lostCargo));
  // Salvage alone makes the task ready; it counts as done only after it is handed over on its
  // page.
  EXPECT_EQ(TaskData::Instance().GetTask(lostCargo)->taskState, msg::TaskState::TASK_OK);
  Press("taskItem_6104");
  Pass(1);
  ASSERT_TRUE(IsOpen("KraTaskPage"));
  Press("KraTaskPage/handOverButton");
  ASSERT_TRUE(Comes([this] { return game.Last<msg::CSTaskInfoUpdate>(); }, 10));
  Pass(1);
  // Looks into the server's own state, so the handing over is proved there and not just on the
  // page.
  EXPECT_TRUE(sample::TasksOf(game).handedIn.contains(lostCargo));
}

TEST_F(OpenSea, TheBarOfTasksComesOutAlsoWhereThereAreNone) {
  // The bar has to start folded in, or the press would hide it.
  ASSERT_FALSE(FindShown("leftBar/taskTab"));
  Press("leftBar/showHide");
  Pass(1);
  EXPECT_TRUE(FindShown("leftBar/taskTab"));
}

TEST_F(OpenSea, TheSceneryShowsTipsAndOpensPages) {
  // The event carries keys, not words: the page must show the translation of the second one.
  EventManager::TriggerEvent(CommonEvent::On_SceneTriggerShowTips, std::string("Tip"), std::string("KraShipLittleHp"));
  Pass(0.2);
  EXPECT_EQ(Words("PopupWordTipHaveTitle/desc"), T("KraShipLittleHp"));
  // The page is opened by name, with its parameter as text. The guide mark checked below has to
  // reach the server as a result.
  EventManager::TriggerEvent(CommonEvent::On_SceneTriggerPageOpen, std::string("SeaAreaDockPage"),
                             std::string("IsCanGetPower=1"));
  EXPECT_TRUE(Comes([] { return FindShown("SeaAreaDockPage/goToSeaBtn"); }, 30));
  ASSERT_TRUE(game.Last<msg::CSUpdateGuideMark>());
  EXPECT_EQ(game.Last<msg::CSUpdateGuideMark>()->key, "reachedWharfAndTipOpened");
}

TEST_F(OpenSea, AShipRunsDryBuysFuelDocksAndMakesRoomForAnother) {
  // Kept for the end of the test, when another ship is current and this one is asked for again.
  const int64_t first = Voyage().CurrentShipGuid;
  SailTo({1020, 0, 204});  // nobody buys fuel for a full tank
  // Empties the tank on the client only; the event lets those who show or use the fuel know.
  Voyage().energyInfo->leftEnergy = 0;
  EventManager::TriggerEvent(CommonEvent::ON_SA_UPDATE_ENERGY);
  SceneManager::Instance().currentScene->OnJoystickMoveStart();
  SceneManager::Instance().currentScene->OnJoystickMove({1, 0});
  // With an empty tank the joystick must not move the ship, although the scene gets both of its
  // calls.
  EXPECT_FALSE(Own().IsMoving());
  Press("SeaAreaPage/buyFuelBtn");
  Pass(0.6);
  Press("MessageBoxBuyOil/buyBtn");
  ASSERT_TRUE(Comes([] { return Voyage().HasFuel(); }, 10));

  SailTo({985, 0, 204});
  EXPECT_TRUE(FindShown("SeaAreaPage/changeShipBtn"));
  // The course is given to the old ship just before the change, so the movement checked below must
  // have been handed on to the new one.
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromPoint(sea, {1030, 0, 225}));
  Press("SeaAreaPage/changeShipBtn");
  Pass(1);
  KeepPicture("sea_ships");
  Press("UISwitchShipPage/shipReady");
  ASSERT_TRUE(Comes([&] { return Voyage().CurrentShipGuid != first; }, 10));
  Pass(0.5);
  EXPECT_TRUE(Own().IsMoving()) << "the voyage goes on with her";
  // Dropped so that the old goal does not pull against the next SailTo.
  AutoPathManager::Instance().ClearPlayerAutoPathTarget();

  SailTo({968, 0, 200});
  // Arriving here is enough to open the dock; no button is pressed.
  ASSERT_TRUE(Comes([] { return FindShown("SeaAreaDockPage/goToSeaBtn"); }, 30));
  Pass(2);
  KeepPicture("sea_dock");
  // Sent without a request from the page. The mark has to appear on the message and go away by
  // itself.
  game.Push(msg::SCKraRepairShip{});
  EXPECT_TRUE(Comes([] { return FindShown("shipRepairMarkBg"); }, 2));
  ASSERT_TRUE(Comes([] { return !FindShown("shipRepairMarkBg"); }, 10));
  Press("SeaAreaDockPage/goToSeaBtn");
  ASSERT_TRUE(Comes([] { return !IsOpen("SeaAreaDockPage"); }, 20));
  EXPECT_TRUE(IsAt(sea));
  Tell(msg::CSKraGoToSea{.shipGuid = first});  // as the dock does for another ship
  EXPECT_TRUE(Comes([&] { return Voyage().CurrentShipGuid == first; }, 10));
}
}
