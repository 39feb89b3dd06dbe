/*
 * Plays a home's plots through their pages, from clearing and building to upgrading, pulling down,
 * setting out from the war house and helping a friend. The tests press nodes by name and then look
 * at what is shown, at the client's record of the home or at the last request the server received.
 * Where the server itself has to finish something, time alone is not enough: its world has to be
 * stepped too, which is what Pass is for. The last two tests drive no page; they check which
 * buildings are recommended and how a plot's id is read from text.
 */
#include <gmock/gmock.h>

#include "features/home_land/AtHome.h"
#include "features/home_land/buildings/HomeBuildPage.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "scene/objects/GameNpcManager.h"
#include "story/PlotManager.h"
#include "tables/TableTextBlo.h"
#include "ui/buttons/LongPressComponent.h"

namespace {
using testing::Contains;
using enum msg::HomeBuildingType;

// These are plot ids, not building types. The types come from HomeBuildingType and are counted
// separately.
constexpr int lobby = 1, warHouse = 2, closedPlot = 5, refinery = 10;

struct PlotPages : AtHome {
  void SetUp() override {
    AtHome::SetUp();
    GoAbove();
  }
  // The camera has to arrive before a plot's page can be used, and the six further frames of 0.1
  // give the page time to settle.
  void Fly(int gridId) {
    Overview().MoveToBuildingGrid(gridId);
    Arrive();
    Frames(6, 0.1);
  }
  // Waiting for the sequence to start comes first; otherwise the wait for its end would succeed at
  // once, before anything had played. The end must come within 20 seconds of the picture.
  void WatchTheBuilders() {
    const auto isPlaying = [] { return PlotManager::Instance().IsPlayingPlotSequences(); };
    ASSERT_TRUE(Until(isPlaying));
    Advance(3);
    KeepPicture("builders");
    ASSERT_TRUE(Until([&] { return !isPlaying(); }, 20));
    Advance(1.5);
  }
  // The order matters: time passes first so that the work is due, the server's step then completes
  // it, and the last three seconds let the client show the result.
  void Pass(double seconds) {  // until the server has done what is due
    Advance(seconds);
    sample::WorldOf(server).Step();
    Advance(3);
  }
};

TEST_F(PlotPages, AWildPlotIsClearedAndBuiltOn) {
  Fly(closedPlot);
  ASSERT_TRUE(IsOpen("HomeLandOpenStatePage"));
  KeepPicture("wild");
  Tap("openBtn");
  KeepPicture("clear");
  Tap("HomeAssartPage/okBtn");
  EXPECT_FALSE(IsShown("HomeLandOpenStatePage/openBtn"));
  Pass(21);
  // No tap leads here: once the 21 seconds of clearing are over and the server has stepped, the
  // build page has to come up by itself.
  ASSERT_TRUE(IsOpen("HomeLandBuildPage"));

  KeepPicture("open");
  Tap("buildBtn");
  Advance(1);
  KeepPicture("cards");
  const auto first = FindShown("topItem/buildingName")->Get<Text>()->GetText();
  // One card forward and one back must end on the card that was shown first.
  Tap("nextBtn");
  Tap("preBtn");
  EXPECT_EQ(FindShown("topItem/buildingName")->Get<Text>()->GetText(), first);
  Tap("confirmBtn");
  ASSERT_TRUE(IsOpen("HomeLandHousePage"));
  WatchTheBuilders();
  EXPECT_TRUE(IsShown("countDown"));
  EXPECT_FALSE(IsShown("detailBtn"));
  KeepPicture("building");

  Tap("speedBtn");
  KeepPicture("speed");
  // What hurries the work is bound to a long press component, so the press goes to that
  // component's node and not to the entry around it.
  Press(FindShown("pref")->GetBelow<LongPressComponent>()->node);
  Frames(4, 0.1);
  Pass(1);
  // A second sequence plays when the building is finished, and the buttons may be checked once it
  // is over.
  WatchTheBuilders();
  EXPECT_FALSE(IsOpen("HomeSpeedBuildingPage"));
  EXPECT_FALSE(IsShown("countDown"));
  EXPECT_TRUE(IsShown("detailBtn"));
  KeepPicture("built");
}

// The page for hurrying lies open while the clearing ends by itself. It has to go with the work it
// belonged to, and must not reappear when the build page above it is closed.
TEST_F(PlotPages, WhatHurriesTheBuildersGoesWhenThePlotIsOpen) {
  Fly(closedPlot);
  Tap("openBtn");
  Tap("HomeAssartPage/okBtn");
  Tap("HomeLandOpenStatePage/speedBtn");
  ASSERT_TRUE(IsOpen("HomeSpeedBuildingPage"));
  Pass(21);
  ASSERT_TRUE(IsOpen("HomeLandBuildPage"));
  Tap("HomeLandBuildPage/closeBtn");
  Arrive();
  EXPECT_TRUE(IsOpen("UIHomeLandMainPage"));
  EXPECT_FALSE(IsOpen("HomeSpeedBuildingPage"));
}

TEST_F(PlotPages, ABuildingGrowsAndIsPulledDown) {
  Fly(refinery);
  ASSERT_TRUE(IsOpen("HomeLandHousePage"));
  Tap("infoBtn");
  KeepPicture("levels");
  Tap("nextPageBtn");
  EXPECT_EQ(FindShown("buildingLevel")->Get<Text>()->GetText(), "4");
  Tap("upgradeBtn");
  EXPECT_THAT(Texts(), Contains("Lv.4"));
  KeepPicture("upgrade");
  Tap("HomeBuildingUpgradePage/okBtn");
  // The upgrade to level 4 asks for level 4 of the town hall too, so okBtn brings a tip and the
  // page has to be closed separately.
  EXPECT_THAT(Texts(), Contains(T("homeGridUnLockTips", 4)));  // the town hall has level 3
  ClosePage("HomeBuildingUpgradePage");
  Tap("removeBtn");
  KeepPicture("pull_down");
  Tap("MessageBoxCostManager/confirm");
  Advance(3);
  EXPECT_TRUE(IsOpen("HomeLandBuildPage"));
  // Type 0 stands for an empty plot; the buildings tried in the recommendation test start at 1.
  EXPECT_EQ(Home().GetGridInfo(refinery)->buildingType, 0);
}

TEST_F(PlotPages, TheWarHouseTellsWhatItTeaches) {
  Fly(warHouse);
  EXPECT_TRUE(IsShown("formationBtn"));
  // The protection is written straight into the client's data before the tap, so the refusal comes
  // as a tip and the page stays shut.
  Home().protectEndTime = sample::InHours(1);
  Tap("plunderBtn");
  EXPECT_FALSE(IsOpen("HomePlunderPage"));
  EXPECT_THAT(Texts(), Contains(T("Home_InProtectedTime")));
}

TEST_F(PlotPages, OnlyThePlotsOwnNpcIsSeenBesideItsPage) {
  Fly(lobby);
  EXPECT_TRUE(IsShown("lobbyShopBtn"));
  int seen = 0;
  // An npc counts as seen when both flags are set; the bool adds 0 or 1 to the sum.
  for (const Npc* npc : GameNpcManager::Instance().Objects()) seen += npc->SelfVisible && npc->ManagerVisible;
  EXPECT_EQ(seen, 1);
  Tap("closeBtn");
  Advance(2);
  EXPECT_FALSE(Overview().isFoucusingBuilding);
}

// Leaves a plot in two ways: by coming back from the production page, which must restore the near
// view exactly, and by closing the house page while the camera still moves, which must lead back
// to the starting point within 0.01.
TEST_F(PlotPages, HoweverAPlotIsLeftAllIsSeenAgain) {
  const Vec3 start = Overview().node.Position();
  Fly(refinery);
  const Vec3 near = Overview().node.Position();
  Tap("HomeLandHousePage/detailBtn", 1);
  ASSERT_TRUE(IsOpen("HomeLandProductionPage"));
  ClosePage("HomeLandProductionPage");
  Frames(2);
  EXPECT_EQ(Overview().node.Position(), near);
  Tap("HomeLandHousePage/detailBtn", 0.2);  // the camera is on its way in
  Tap("HomeLandHousePage/closeBtn");
  Arrive();
  ASSERT_TRUE(IsOpen("UIHomeLandMainPage"));
  EXPECT_FALSE(Overview().isFoucusingBuilding);
  EXPECT_LT(Distance(Overview().node.Position(), start), 0.01f);
}

TEST_F(PlotPages, WhoSetsOutFromTheWarHouseComesBackToIt) {
  Home().OnChangeHomelandView(true);
  // The text names plot 2, the war house, in the form that ParamString reads.
  OpenPage("HomeLandHousePage", std::string("2;true"));  // as its servant does
  Frames(2);
  Home().FromPlunderPage = true;
  const auto target = sample::Other(3);
  Push(msg::SCDetectCanRobPlayer{msg::HomeLandDetectInfo{
      .playerId = target.playerId, .name = target.nickName, .gridAreas = Server().Of(target).gridAreas}});
  Advance(2);
  Scene().OnClickExit();
  Advance(3);
  // FromPlunderPage was set before setting out, and leaving the other player's home has to lead
  // back to this page with the war house's page still beneath it.
  ASSERT_TRUE(IsOpen("HomePlunderPage"));
  ClosePage("HomePlunderPage");
  Tap("HomeLandHousePage/closeBtn", 3);
  EXPECT_TRUE(IsOpen("UIHomeLandMainPage"));
  EXPECT_FALSE(Overview().isFoucusingBuilding);
}

TEST_F(PlotPages, ThePanelsTellWhatCanBeCollectedAndHelped) {
  auto& work = Server().ProductionOf(refinery);
  work.formulaId = 701;
  // The end lies 2000 milliseconds ahead: nothing can be collected yet, but it can after the three
  // seconds below.
  work.endTime = sample::Now() + 2000;
  // The change was made in the server's record through a reference, so the client's view of the
  // work is refreshed from it by hand.
  Home().RefreshProduceState(work);
  EXPECT_FALSE(IsShown("rewardContent"));
  Advance(3);
  EXPECT_TRUE(IsShown("rewardContent"));
  KeepPicture("panels");
  Press(CenterOf(*FindShown("rewardContent")));
  Frames(3);
  EXPECT_FALSE(IsShown("rewardContent"));
}

TEST_F(PlotPages, AFriendsWorkIsHelpedOnce) {
  const int64_t friendId = sample::Other(1).playerId;
  Visit(friendId);
  // SetUp took the view from above in the player's own home, so it is taken again after the visit.
  GoAbove();
  ASSERT_TRUE(IsShown("helpContent"));
  KeepPicture("friend");
  Press(CenterOf(*FindShown("helpContent")));
  Frames(4, 0.1);
  ASSERT_TRUE(server.Last<msg::CSFriendSpeedWork>());
  EXPECT_EQ(server.Last<msg::CSFriendSpeedWork>()->friendId, friendId);
  EXPECT_FALSE(IsShown("helpContent"));
}

TEST_F(PlotPages, OneWorkshopAfterTheOtherIsRecommended) {
  Home().gridInfo.clear();
  const auto stands = [&](int id, int type, int level = 1) {
    Home().gridInfo[id] =
        msg::HomeBuildingGridArea{.id = id, .gridAreaState = 1, .buildingType = type, .buildingLevel = level};
  };
  stands(1, HomeLobby, 3);
  // Tries the types 1 to 12 in ascending order, so the expected lists must follow the order of the
  // enum's numbers.
  const auto recommended = [] {
    std::vector<int> types(12);
    std::iota(types.begin(), types.end(), 1);
    return All(types, &HomeBuildPage::IsRecommend);
  };
  EXPECT_EQ(recommended(), (std::vector{int{WareHouse}, int{Dorm}, int{SoulFactory}}));
  stands(2, SoulFactory);
  stands(3, RefineryFactory);
  // With SoulFactory and RefineryFactory standing, GemFactory moves up into the place SoulFactory
  // had. Once GemFactory, Library and WareHouse stand as well, Dorm remains and RefineFactory
  // joins it.
  EXPECT_EQ(recommended(), (std::vector{int{WareHouse}, int{Dorm}, int{GemFactory}}));
  stands(4, GemFactory);
  stands(5, Library);
  stands(6, WareHouse);
  EXPECT_EQ(recommended(), (std::vector{int{Dorm}, int{RefineFactory}}));
}

TEST(HomePages, DialogsNameAPlotInWriting) {
  const auto plotOf = [](const char* text) { return HomePageBase::ParamString(std::string(text)).gridId; };
  EXPECT_EQ(plotOf("12;true"), 12);
  // Without the part after the semicolon the text is not taken for a plot, and the id stays 0.
  EXPECT_EQ(plotOf("12"), 0);
}
}
