/*
 * Tests the home land itself beneath its pages: entering, visiting and leaving, flights of the
 * camera that something interrupts, the life of a plot, and the servants. Plots are brought into a
 * state by pushed records or by real orders to the local server, and the outcome is read from the
 * home's data, the scene or the events heard. Several tests stop a flight after 0.3 seconds or a
 * few frames, because what matters is that its end still comes, and comes once.
 */
#include <gmock/gmock.h>

#include "AtHome.h"
#include "features/home_land/Events.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/TapAndRead.h"
#include "protocol/team.h"
#include "scene/objects/GameNpcManager.h"
#include "story/dialogs/DialogHelper.h"
#include "story/dialogs/DialogManager.h"
#include "story/dialogs/DialogUtils.h"

namespace {
using namespace CommonEvent;
using enum HomeBuildingState;
using enum msg::HomeBuildingType;

struct HomeLandTest : AtHome {
  static const int64_t friendId;
  // The defaults describe an open plot on which no work is running; an unlock time other than 0
  // means that something is in progress.
  static msg::HomeBuildingGridArea Plot(int id, int type, int level, int64_t unlockTime = 0, bool isOpen = true) {
    return {.id = id, .gridAreaState = isOpen, .buildingType = type, .buildingLevel = level, .unlockTime = unlockTime};
  }
  // Addressed to the player's own id, so it changes the own home and not one that is being
  // visited.
  void PushPlot(const msg::HomeBuildingGridArea& plot, int prosperity = 860) {
    Push(msg::SCPushHomeLandGridArea{.playerId = Me().playerId, .gridAreas = {plot}, .prosperity = prosperity});
  }
};
const int64_t HomeLandTest::friendId = sample::Other(1).playerId;

TEST_F(HomeLandTest, AVisitLeavesTheOwnHomeAsItWasAndLeadsBackToIt) {
  EXPECT_FALSE(IsFromAbove());
  Draw("HomeOnFoot");
  EXPECT_EQ(Home().HomeLobbyLevel(), 3);
  // Stored and remembered in one step, to be compared after the visit has replaced the shown home.
  const int64_t protectEndTime = Home().protectEndTime = sample::InHours(3);
  const auto heroes = Home().ownHeroInfo.Size();

  Visit(friendId);
  EXPECT_EQ(Home().Camp, HomelandCamp::Friend);
  EXPECT_TRUE(IsFromAbove());
  EXPECT_EQ(Home().HomeLobbyLevel(), 2);
  // The plain level now belongs to the friend, 2, while this lookup still finds the player's own
  // lobby at level 3.
  EXPECT_EQ(Home().GetBuildingByCamp(HomeLobby, true)->buildingLevel, 3);
  EXPECT_EQ(Home().protectEndTime, protectEndTime);
  EXPECT_EQ(Home().ownHeroInfo.Size(), heroes);

  // Clears the request of the visit itself, so that a second one would show.
  server.Forget();
  Home().OnPreEnterHomeLand(friendId);  // they are there already
  Frames(2);
  EXPECT_FALSE(server.Last<msg::CSPreEnterHomeLand>());

  // Leaving goes one step at a time: from the friend's home to the own, and from there to the
  // town.
  Scene().OnClickExit();
  ASSERT_TRUE(UntilEntered());
  EXPECT_EQ(Home().Camp, HomelandCamp::MySelf);
  Scene().OnClickExit();
  ASSERT_TRUE(UntilEntered());
  EXPECT_EQ(SceneManager::CurrentSceneType(), msg::SceneMapTypeEnum::MAP_TYPE_CITY);
}

TEST_F(HomeLandTest, APageOpenedOnTheWayHomeDoesNotStandInForTheHomes) {
  Scene().OnClickExit();
  ASSERT_TRUE(UntilEntered());
  TownAction::Press("HomeLand");
  // Opened before the home is reached. It must not be mistaken for the page that the home opens on
  // arrival.
  OpenPage("ResFindBackPage");
  ASSERT_TRUE(UntilEntered());
  EXPECT_TRUE(IsOpen("HomeLandRunMainPage"));
}

TEST_F(HomeLandTest, AFightDuringTheFlightAboveLeavesTheWayThere) {
  Tap("overviewButton", 0.3);
  // Does by hand what a fight does to a flight: the pages are marked, the scene's camera is
  // switched and the pages are restored. The button must work again afterwards and not wait for a
  // flight that never ended.
  PageManager::Instance().MarkHistory();
  CameraTools::Instance().SwitchSceneCamera(false, true);
  PageManager::Instance().RestoreHistory();
  Frames(3);
  Tap("overviewButton", 3);
  EXPECT_TRUE(IsOpen("UIHomeLandMainPage"));
}

TEST_F(HomeLandTest, ATalkDuringAFlightHoldsNobodyBack) {
  // A dialog that lasts longer than the rest of the flight, followed by half a second in which the
  // interrupted change can be completed.
  const auto talk = [this] {
    DialogHelper::OpenDialog(1001201);
    Advance(2);
    DialogManager::CloseCurrentModalDialog();
    Frames(5, 0.1);
  };
  Tap("overviewButton", 0.3);
  talk();
  EXPECT_TRUE(IsOpen("UIHomeLandMainPage"));
  Tap("UIHomeLandMainPage/walkBtn", 0.3);
  talk();
  EXPECT_FALSE(IsFromAbove());
  EXPECT_TRUE(IsOpen("HomeLandRunMainPage"));
}

TEST_F(HomeLandTest, ATalkDuringAFlightFindsTheCameraAtItsEnd) {
  GoAbove();
  Overview().MoveToBuildingGrid(10);
  ASSERT_NO_FATAL_FAILURE(Arrive());
  // Flies back instead of jumping, since GoAbove passes false here; three frames of 0.1 leave it
  // unfinished.
  Home().ResetHomelandOverviewCameraToStartPosition(true);
  Frames(3, 0.1);
  HeardEvents heard;
  // Listening begins only now, so the event from the flight to plot 10 is not counted.
  heard.Hear(HOME_LAND_SHOW_BUILDING_UI);
  DialogUtils::SwitchDialogCamera();
  Frames(3, 0.1);
  DialogUtils::CameraSwitchBack();
  Advance(2);
  // The end of the flight is announced exactly once: a missing event would leave the interface
  // hidden, a second one would show it twice.
  EXPECT_EQ(heard.Take().size(), 1u);
  EXPECT_TRUE(IsFromAbove());
  EXPECT_LT(Distance(Overview().node.Position(), *Overview().initPos), 0.1f);
  EXPECT_NEAR(Overview().Fov(), *Overview().initFOV, 0.1f);
}

TEST_F(HomeLandTest, WhoeverHasNoHomeGetsOne) {
  // The two result codes that the pushes below use. Only NoHome together with the player's own id
  // may found a home; a friend without one changes nothing.
  enum { NoHome = 1, NotActive = 3 };
  server.Forget();
  Push(msg::SCPreEnterHomeLand{NotActive, Me().playerId});
  Push(msg::SCPreEnterHomeLand{NoHome, friendId});
  EXPECT_FALSE(server.Last<msg::CSCreateHomeLand>());
  Push(msg::SCPreEnterHomeLand{NoHome, Me().playerId});
  Frames(3);
  EXPECT_TRUE(server.Last<msg::CSCreateHomeLand>());
  EXPECT_TRUE(server.Last<msg::CSEnterHomeLand>());
}

TEST_F(HomeLandTest, APlotsStateFollowsFromItsRecord) {
  const struct {
    msg::HomeBuildingGridArea plot;
    HomeBuildingState state;
  } cases[] = {
      {Plot(1, 0, 0, 0, false), UnOpen},   {Plot(1, 0, 0, 9, false), Opening},
      {Plot(1, 0, 0), OpenedWithoutBuing}, {Plot(1, GemFactory, 0, 9), Building},
      {Plot(1, Dorm, 2, 9), Upgrading},    {Plot(1, Dorm, 2), BuildComplete},
      {Plot(1, Tavern, 0), Lock},
  };
  // The state follows from four fields. A closed plot is UnOpen, or Opening with an unlock time.
  // An open one without a type is free. With a type and a time, level 0 means Building and level 2
  // Upgrading; without a time, level 2 is complete and level 0 is Lock.
  for (const auto& [plot, state] : cases) EXPECT_EQ(StateOf(plot), state) << plot.buildingType;
}

TEST_F(HomeLandTest, APlotIsOpenedBuiltOnAndClearedAgain) {
  constexpr int gridId = 5;
  ASSERT_EQ(Scene().GetBuildingGridState(gridId), UnOpen);
  // Type 0 opens the plot; the same call with a building's type, further down, builds on it.
  Home().OnBuildUpgrade(gridId, 0);
  Frames(3);
  EXPECT_EQ(Scene().GetBuildingGridState(gridId), Opening);
  const auto isIn = [](HomeBuildingState state) {
    return [=] { return Scene().GetBuildingGridState(gridId) == state; };
  };
  const auto untilServerIsDone = [&](HomeBuildingState state) {
    // The comma lets the server take a step before every look at the state, so its timers move on
    // while the test waits.
    return Until([&] { return sample::WorldOf(server).Step(), isIn(state)(); }, 60);
  };
  ASSERT_TRUE(untilServerIsDone(OpenedWithoutBuing));

  Home().OnBuildUpgrade(gridId, GemFactory);
  ASSERT_TRUE(untilServerIsDone(Building)) << "once the builders were seen";
  ASSERT_TRUE(untilServerIsDone(BuildComplete));
  // The sample home has one already, so the new one makes two and removing it leaves one.
  EXPECT_EQ(Home().GetBuildingCount(GemFactory), 2);

  Home().OnRemoveBuilding(gridId);
  ASSERT_TRUE(Until(isIn(OpenedWithoutBuing)));
  EXPECT_EQ(Home().GetBuildingCount(GemFactory), 1);
}

TEST_F(HomeLandTest, WhatBecomesOfABuildingIsSeenAlsoWhereNoPageShowsIt) {
  HeardEvents heard;
  heard.Hear(HOME_LAND_BUILDING_REFRESH, HOME_LAND_HOUSE_UPDATE);
  PushPlot(Plot(7, Tavern, 2));  // it has grown
  // Take also empties the list, so the next check sees only what the second push causes.
  EXPECT_THAT(heard.Take(), testing::ElementsAre(HOME_LAND_BUILDING_REFRESH, HOME_LAND_HOUSE_UPDATE));
  // Put back to level 0 on the client alone, so that the push of level 1 looks like a first
  // appearance and not like growth.
  Home().GetMyGridInfo(7)->buildingLevel = 0;
  PushPlot(Plot(7, Tavern, 1));  // a fixed building that is there at last
  EXPECT_THAT(heard.Take(), testing::ElementsAre(HOME_LAND_HOUSE_UPDATE));
  EXPECT_EQ(Home().GetMyGridInfo(7)->buildingLevel, 1);
}

TEST_F(HomeLandTest, TheGrandCreamHouseNeedsACard) {
  const auto house = Home().GetFixBuilding(AdvanceCreamHouse);
  EXPECT_FALSE(Home().IsBuildingGridLocked(*house));
  // An end time long past locks the house, and a text that is no number must not unlock it again.
  Home().SetMonthCardEndTime("1000");
  Home().SetMonthCardEndTime("soon");
  EXPECT_TRUE(Home().IsBuildingGridLocked(*house));
  // The lists differ by one building, the locked house, which the second argument leaves out.
  EXPECT_EQ(Home().GetAllBuildings(false, true).size() + 1, Home().GetAllBuildings(false, false).size());
}

TEST_F(HomeLandTest, ServantsWaitOnlyAtHome) {
  auto& npcs = GameNpcManager::Instance();
  EXPECT_TRUE(npcs.FindNpcByNpcId(160102));   // in the war house
  EXPECT_TRUE(npcs.FindNpcByNpcId(160211));   // on bare ground
  EXPECT_FALSE(npcs.FindNpcByNpcId(160312));  // where the town hall is still too small
  EXPECT_TRUE(npcs.FindNpcByNpcId(160401));   // who came with the fountain
  Visit(friendId);
  EXPECT_TRUE(npcs.Objects().empty());
}

TEST_F(HomeLandTest, AServantShowsWhatTheirHouseIsFor) {
  Scene().OnClickNpc(GameNpcManager::Instance().FindNpcByNpcId(160102));
  ASSERT_TRUE(Until(&DialogHelper::IsDialogOpen));
  Advance(2);  // until taps count
  Draw("Servant");
  // Chooses the servant's first answer by the name of its node; the page of the house has to open
  // from it.
  Press("Choice[Option]-160002-1");
  ASSERT_TRUE(Until([] { return IsOpen("HomeLandHousePage"); }));
  EXPECT_FALSE(Home().isInOverview) << "so they are on foot again afterwards";
}
}
