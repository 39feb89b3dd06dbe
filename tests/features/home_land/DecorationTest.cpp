/*
 * Decorates the plots of the home land from above, through the dress page. Choosing a plot sends
 * the camera there, and when it has arrived the page offers what fits that plot; the tests then
 * read the offered ids, the dress recorded for the plot and the requests sent to the server. They
 * also cover choosing by a tap in the scene, the ways back to the whole island, and a sky that
 * needs a different map and therefore a confirmation.
 */
#include <gmock/gmock.h>

#include "AtHome.h"
#include "features/home_land/decorations/UIHomeLandDressPage.h"
#include "features/home_land/Events.h"
#include "kit/FindShown.h"
#include "protocol/home_land.h"

namespace {
struct DecorationTest : AtHome {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(AtHome::SetUp());
    GoAbove();
    OpenPage<UIHomeLandDressPage>({});
    Frames(3);
  }
  void ChoosePlot(int gridId) {
    // Goes through the same event as the game instead of a tap, then waits out the flight, because
    // the page shows the plot's content only after the camera has arrived.
    EventManager::TriggerEvent(CommonEvent::HOME_LAND_CAM_BEGIN_MOVE, gridId, -1);
    Arrive();
    Frames(3);
  }
  std::vector<int> Offered() {
    std::vector<int> ids;
    for (const auto* icon : Find("UIHomeLandDressPage")->GetAllBelow<UIHomeLandDressIcon>())
      ids.push_back(icon->DressId());
    return ids;
  }
  // The plot must have a dress record, as the result is dereferenced unchecked.
  int PlacedOn(int gridId) { return Home().GetGridDressInfo(gridId)->dressId; }
};

TEST_F(DecorationTest, WhatThePlayerOwnsComesFirstAndIsPlacedByATap) {
  ChoosePlot(3);  // empty: the first of their own goes there
  EXPECT_THAT(Offered(), testing::ElementsAre(301, 302));
  EXPECT_EQ(PlacedOn(3), 301);
  ChoosePlot(2);
  EXPECT_THAT(Offered(), testing::ElementsAre(201, 202, 203));
  EXPECT_EQ(PlacedOn(2), 201);
}

TEST_F(DecorationTest, WhatTheyDoNotOwnIsOnlyLookedAtUntilTheyBuyIt) {
  ChoosePlot(2);
  // Choosing the plot may have sent requests of its own; forgetting them makes the check below
  // speak of the tap alone.
  server.Forget();
  for (auto* icon : Find("UIHomeLandDressPage")->GetAllBelow<UIHomeLandDressIcon>()) {
    if (icon->DressId() == 202) Press(*icon->node.Find("toggle"));
  }
  Frames(3);
  EXPECT_FALSE(server.Last<msg::CSChangeHomeLandDress>());
  EXPECT_TRUE(FindShown("UIHomeLandDressPage/buyBtn"));
  int chosen = 0;
  for (const UIHomeLandDressIcon* icon : Find("UIHomeLandDressPage")->GetAllBelow<UIHomeLandDressIcon>()) {
    // Each toggle adds 0 or 1, so a sum of 1 proves that the new choice has replaced the old one
    // and not joined it.
    chosen += icon->node.Find("toggle")->Get<Toggle>()->On();
  }
  EXPECT_EQ(chosen, 1);
  OpenPage("HomeMaterialsPage", 202);
  Frames(5);
  Press("HomeMaterialsPage/skillPref/card");
  EXPECT_TRUE(FindShown("HomeMaterialsPage/skillDesc"));
  Home().OnUnLockDress(202, 0);
  // Unlocking is enough to place the dress: the plot changes from 201 to 202 without a further
  // tap.
  ASSERT_TRUE(Until([&] { return PlacedOn(2) == 202; }));
  EXPECT_TRUE(Home().IsHaveDress(202));
}

TEST_F(DecorationTest, ATapInTheSceneChoosesAPlotToo) {
  Node* models = &MakeNode("homeland");  // a flat map has none
  // Every node becomes the parent of the next, which gives the nested path
  // homeland/Models/GuDing_SJ_001/SJ_ZhuangShi_001.
  for (const char* name : {"Models", "GuDing_SJ_001", "SJ_ZhuangShi_001"}) models = &MakeNode(name, models);
  // The nodes were made after the scene had loaded, so it has to look for its models again before
  // a tap can hit one.
  Scene().RefreshAll();
  Frames(1);
  const Vec3 fountain = Overview().homelandOverviewCamera().WorldToViewport({0, 3, 12.5f});
  // Viewport coordinates run from 0 to 1 and are scaled to the 1280 by 720 screen; 0.5 and 0.5
  // would be pressed at 640, 360.
  Press(Vec2{fountain.x * 1280, fountain.y * 720});
  Arrive();
  Frames(3);
  EXPECT_EQ(Overview().targetDressGridId, 2);
  EXPECT_TRUE(FindShown("UIHomeLandDressPage/dressContent"));
  Draw("HomeDressChosen");
}

TEST_F(DecorationTest, TheCloseButtonFirstLeadsBackToTheWholeIsland) {
  ChoosePlot(2);
  // The first press only gives up the plot and flies back, the second one closes the page.
  Press("UIHomeLandDressPage/closeBtn");
  Arrive();
  EXPECT_TRUE(IsOpen("UIHomeLandDressPage"));
  EXPECT_FALSE(FindShown("UIHomeLandDressPage/dressContent"));
  Press("UIHomeLandDressPage/closeBtn");
  Frames(2);
  EXPECT_FALSE(IsOpen("UIHomeLandDressPage"));
}

TEST_F(DecorationTest, TheHandbookLeadsBackToTheWholeIslandOrToWhatItShows) {
  ChoosePlot(2);
  Press("UIHomeLandDressPage/handBookBtn");
  Frames(3);
  Press("HomeLandPokedexPage/close");
  Frames(3);
  EXPECT_TRUE(IsOpen("UIHomeLandDressPage"));
  // Closing the handbook without choosing anything must also drop the focus on plot 2 and put the
  // camera back at its start.
  EXPECT_FALSE(Overview().isFoucusingBuilding);
  EXPECT_LT(Distance(Overview().node.Position(), *Overview().initPos), 0.01f);

  Press("UIHomeLandDressPage/handBookBtn");
  Frames(3);
  Press("HomeLandPokedexPage/viewBtn");  // of a bridge that the player owns
  Arrive();
  Frames(3);
  EXPECT_EQ(Overview().targetDressGridId, 1);
  EXPECT_TRUE(FindShown("UIHomeLandDressPage/dressContent"));
}

TEST_F(DecorationTest, AnEveningSkyIsAnotherMapAndIsAskedForFirst) {
  // Client and server keep separate lists, so the dress has to be added to both to count as owned
  // on either side.
  Home().dressInfos.push_back(msg::HomeLandDressInfo{502});
  Server().own.dressInfos.push_back(msg::HomeLandDressInfo{502});
  // Only the change of dress is refused; nullopt leaves any other request to the usual answer.
  server.instead = [](const Message& request) -> std::optional<Message> {
    if (!request.As<msg::CSChangeHomeLandDress>()) return std::nullopt;
    return GameServer::Refuse(request, "The clouds won't have it.");
  };
  // The first round is refused and must leave the page open for another try. The second is
  // accepted and breaks off after the confirmation, because the scene then changes.
  for (const bool isRefused : {true, false}) {
    Home().OnChangeDress(502, 5);
    Frames(2);
    // Until the question is answered the old sky stays, in the second round as well as in the
    // first.
    EXPECT_EQ(PlacedOn(5), 501);
    Press("MessageBoxWindow/BtnOK");
    if (!isRefused) break;
    Frames(3);
    EXPECT_TRUE(IsOpen("UIHomeLandDressPage"));
    server.instead = nullptr;
  }
  ASSERT_TRUE(UntilEntered());
  EXPECT_EQ(Scene().GetSceneName(), "homeland_evening");
  Draw("HomeInTheEvening");
}
}
