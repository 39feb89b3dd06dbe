/*
 * Looks at the home from above: how the camera pans, zooms and flies to a plot, and how the view
 * changes between the player's own home, a target's home and a fight. Server messages are pushed
 * in, time is advanced, and the tests then read the camera, the home's data, the scene and the
 * events heard. Own and viewed home are separate data, so news about one must not appear in the
 * other.
 */
#include <gmock/gmock.h>

#include "AtHome.h"
#include "engine/scenes/Scenes.h"
#include "engine/space/Collider.h"
#include "features/home_land/Events.h"
#include "features/home_land/scene/HomeLandShip.h"
#include "kit/FindShown.h"
#include "kit/game/HeardEvents.h"
#include "protocol/home_land.h"

namespace {
using namespace CommonEvent;

// The home seen from above, with the page that takes the player's fingers.
struct AboveTest : AtHome {
  // A fatal failure in the base's SetUp only returns from that function. The wrapping ASSERT also
  // ends this one, so the camera does not go up over a home that was never entered.
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(AtHome::SetUp());
    GoAbove();
  }
  static float HeightOf(const Node& node) { return node.Position().y; }
};

TEST_F(AboveTest, TheCameraKeepsToTheIslandAndItsHeights) {
  Draw("HomeFromAbove");
  Node& camera = Overview().node;
  const float height = HeightOf(camera);
  // Far beyond the island on both axes, so the camera stops at its borders, x -20 and z 16.5,
  // while its height stays the same.
  Overview().Translate({100'000, -100'000});
  EXPECT_EQ(camera.LocalPosition().x, -20);
  EXPECT_EQ(camera.LocalPosition().z, 16.5f);
  EXPECT_EQ(HeightOf(camera), height);
  Overview().ZoomCamera(0.5f);
  EXPECT_LT(HeightOf(camera), height);
  const Vec3 near = camera.Position();
  Overview().ZoomCamera(10);  // it would end below the roofs
  // A zoom that goes too far is refused as a whole and not shortened to the lowest height allowed.
  EXPECT_EQ(camera.Position(), near);
}

TEST_F(AboveTest, ItFliesToAPlotAndOpensItsPage) {
  HeardEvents heard;
  heard.Hear(HOME_LAND_CAM_END_MOVE_BUILDING);
  const Vec3 start = Overview().node.Position();
  Overview().MoveToBuildingGrid(2);
  Advance(0.3);
  // The flight to plot 2 goes on, so just one arrival is heard and plot 2 stays the target.
  Overview().MoveToBuildingGrid(3);  // refused on the way
  Arrive();
  Frames(1);
  EXPECT_THAT(heard.Take(), testing::ElementsAre(HOME_LAND_CAM_END_MOVE_BUILDING));
  EXPECT_EQ(Overview().targetBuildingGridId, 2);
  EXPECT_TRUE(Overview().isFoucusingBuilding);
  Home().ResetHomelandOverviewCameraToStartPosition(true);
  Arrive();
  EXPECT_LT(Distance(Overview().node.Position(), start), 0.01f);
}

TEST_F(AboveTest, ATargetIsPreviewedWithinTheOwnHome) {
  const auto other = sample::Other(3);  // who lives under another sky
  const auto told = Server().Of(other);
  const int own = Home().HomeLobbyLevel();
  EXPECT_TRUE(FindShown("guideItem"));  // the tutorial's hand, over a plot of the player's own
  Push(msg::SCDetectCanRobPlayer{msg::HomeLandDetectInfo{.playerId = other.playerId,
                                                         .name = other.nickName,
                                                         .prosperity = 77,
                                                         .gridAreas = {told.gridAreas[0]},
                                                         .gridDressInfos = told.gridDressInfos}});
  Advance(2);
  Draw("HomeOfATarget");
  EXPECT_EQ(Home().Camp, HomelandCamp::Enemy);
  EXPECT_EQ(Home().Viewed().OwnerId(), other.playerId);
  EXPECT_FALSE(Scene().GetBuildingRoot(2)->Active());  // they have less
  EXPECT_FALSE(FindShown("guideItem"));

  // News of the player's own home while the target's is on view: prosperity stays at 77 and plot 9
  // remains unknown here. Back home, the 800 and the opened plot have to be there.
  Push(msg::SCPushHomeLandGridArea{.playerId = Me().playerId,
                                   .gridAreas = {msg::HomeBuildingGridArea{.id = 9, .gridAreaState = 1}},
                                   .prosperity = 800});
  EXPECT_EQ(Home().Viewed().Prosperity, 77);
  EXPECT_FALSE(Home().GetGridInfo(9));

  Scene().OnClickExit();
  Advance(3);
  EXPECT_EQ(Home().Camp, HomelandCamp::MySelf);
  EXPECT_EQ(Home().HomeLobbyLevel(), own);
  EXPECT_EQ(Home().Prosperity, 800);
  EXPECT_TRUE(Scene().GetBuildingRoot(2)->Active());
  EXPECT_EQ(Scene().GetBuildingGridState(9), HomeBuildingState::OpenedWithoutBuing);
}

TEST_F(AboveTest, ATargetUnderAnotherSkyIsWholeAgainAfterARecording) {
  const std::string own = ActiveScene().name;
  Home().OnPreviewEnemyHome(sample::Other(3).playerId, 1);
  // Between two homes a scene named empty is active, so a changed name alone does not mean that
  // the target's scene has been reached.
  ASSERT_TRUE(Until([&] { return ActiveScene().name != own && ActiveScene().name != "empty"; }));
  const std::string theirs = ActiveScene().name;
  SceneManager::RequestBack2PreScene();
  ASSERT_TRUE(UntilEntered());
  Advance(1);
  Draw("HomeOfATargetAgain");
  EXPECT_EQ(Home().Camp, HomelandCamp::Enemy);
  EXPECT_EQ(ActiveScene().name, theirs);
  EXPECT_TRUE(FindShown("UIHomeLandMainPage/robBtn"));
  EXPECT_FALSE(FindShown("UIHomeLandMainPage/myButtons"));
}

TEST_F(AboveTest, ARaidIsSeenAlsoWhereTheCameraWasOnItsWayToAPlot) {
  HeardEvents heard;
  heard.Hear(HOME_LAND_CAM_END_MOVE_BUILDING);
  Overview().MoveToBuildingGrid(2);
  Advance(0.3);
  // Arrives 0.3 into the flight. The ship has to appear, and the flight must end without its
  // event.
  Push(msg::SCHomeLandDefenderFightSettle{.result = 1, .attackerShipId = 130001});
  EXPECT_TRUE(Until([] { return Find("/HomeLandRoot")->GetBelow<HomeLandShip>() != nullptr; }));
  EXPECT_TRUE(heard.Take().empty()) << "the plot's page would lead the camera away";
}

TEST_F(AboveTest, AShipShowsTheFightAndLeaves) {
  HeardEvents heard;
  heard.Hear(HOME_LAND_FIGHT_ANIM);
  Home().CanFightTimes = 5;
  Push(msg::SCHomeLandFightSettle{.result = 1, .wv = 1300, .canFightTimes = 4});
  const auto isThere = [] { return Find("/HomeLandRoot")->GetBelow<HomeLandShip>() != nullptr; };
  ASSERT_TRUE(Until(isThere));
  // The message already says 4, but the old number stands until the ship has left, so the result
  // is not given away during the fight.
  EXPECT_EQ(Home().CanFightTimes, 5);
  // Only when PICTURES is set does another 6.5 pass here, in five steps with a picture after each.
  if (getenv("PICTURES")) {
    for (int i = 0; i < 5; ++i) Advance(1.3), Draw(fmt::format("HomeFight{}", i));
  }
  ASSERT_TRUE(Until([&] { return !isThere(); }, 20));
  EXPECT_EQ(Home().CanFightTimes, 4);
  EXPECT_EQ(heard.Take().size(), 2);  // it was settled, and the ship is gone
}
}
