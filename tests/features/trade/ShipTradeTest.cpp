/*
 * Sends ships on voyages and follows them home, on the map, in the list and on the page of a
 * single voyage. A voyage passes from being offered through being under way to being over, and
 * ShipTradeData keeps the client's copies that the pages read. The tests use the sample server and
 * shorten its voyages, or replace the client's list or the server's answer with voyages made by
 * hand. Most steps need a wait, since scenes load and pages slide in.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerRoleData.h"
#include "features/mini_games/MiniGameTest.h"
#include "features/trade/ships/ShipTradeDetailPage.h"
#include "features/trade/ships/ShipTradePage.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/Voyages.h"
#include "ui/pages/PageManager.h"

namespace {
using enum msg::TradeState;

struct ShipTradeTest : MiniGameTest {
  void OpenVoyage(const ShipTradeData::Trade& trade) {
    OpenPage<ShipTradeDetailPage>(trade);
    // The ship scene loads on its own time, so the wait is for both its controller and the button.
    // A failing ASSERT ends just this helper, and the test goes on from there.
    ASSERT_TRUE(Until([] { return ShipSceneCtrl::Instance() && FindShown("goOutBtn"); }));
    Advance(0.5);
  }
  static ShipTradeData& Trades() { return ShipTradeData::Instance(); }
  // Makes a voyage without the server's knowledge; a ship of 0 means that none is assigned.
  static msg::Ref<msg::TradeInfo> Voyage(int64_t guid, int state, int64_t ship = 0) {
    return msg::TradeInfo{.guid = guid, .tradeId = 101, .tradeState = state, .shipUid = ship};
  }
};

TEST_F(ShipTradeTest, AShipLeavesComesHomeAndIsUnloaded) {
  OpenPage("ShipTradePage");
  Advance(0.5);
  EXPECT_EQ(ShipTradePage::GuideHookName, "MAP_1");
  Tap("MAP_1/btn");
  Tap("ShipTradeQuickPage/autoBtn");
  const auto left = server.Last<msg::CSGoOut>();
  ASSERT_TRUE(left);
  const auto trade = Trades().GetTradeInfoByGuid(left->tradeGuid);
  EXPECT_EQ(trade->tradeState, int{TRADE_DOING});
  EXPECT_TRUE(Role().GetShipDataByGuid(left->shipGuid)->IsTrading());
  Tap("ShipTradeQuickPage/close");
  EXPECT_FALSE(PageManager::Instance().IsOpen("ShipTradeQuickPage"));
  EXPECT_TRUE(FindShown("MAP_1/goOutUI"));
  Advance(0.5);
  // The tap on a finished voyage asks for the rewards itself, without another page, and afterwards
  // no finished voyage may be counted.
  Tap("MAP_2/btn", 1);  // waits to be unloaded
  EXPECT_TRUE(server.Last<msg::CSGetRewards>());
  EXPECT_EQ(Trades().GetFinishedTradeCount(), 0);
  // Takes off more than the voyage has left, so that the ship is home at once.
  server.Shared<sample::Voyages>().Shorten(server, trade->guid, 100'000'000);
  Advance(0.5);
  EXPECT_TRUE(FindShown("MAP_1/isBack"));
  EXPECT_FALSE(FindShown("MAP_1/goOutUI"));
}

TEST_F(ShipTradeTest, AVoyageThatIsOverIsShownAlsoWhereHerShipMakesAnother) {
  const int64_t ship = Role().GetHaveShipFleets().front()->guid;
  // Both voyages have the same ship. The page must go by the state of the first voyage, or it
  // would show the ship as being at sea and hide the reward.
  Trades().tradeInfoList = {Voyage(1, TRADE_FINISH, ship), Voyage(2, TRADE_DOING, ship)};
  OpenPage<ShipTradeDetailPage>(Trades().tradeInfoList.front());
  EXPECT_TRUE(Until([] { return FindShown("pageRoot/detailPanel/rewardBtn") != nullptr; }));
}

TEST_F(ShipTradeTest, WhoWatchesSeesTheShipLeaveAndComeHome) {
  OpenPage("ShipTradePage");
  Advance(0.5);
  const auto trade = Trades().FirstIn(TRADE_CAN_GET);
  OpenVoyage(trade);
  Tap("goOutBtn");
  // The skip button is there while the ship is seen leaving, and the rest of the page is hidden
  // for that time.
  ASSERT_TRUE(FindShown("skipBtn"));
  EXPECT_FALSE(FindShown("pageRoot"));
  Tap("skipBtn");
  EXPECT_TRUE(FindShown("pageRoot/returnSeaBtn"));
  server.Shared<sample::Voyages>().Shorten(server, trade->guid, 100'000'000);
  Advance(0.5);
  EXPECT_TRUE(FindShown("skipBtn"));
  // The homecoming is not skipped here but left to run out, after which the page has to come back
  // by itself.
  Advance(6);
  EXPECT_TRUE(FindShown("pageRoot/detailPanel/rewardBtn"));
}

TEST_F(ShipTradeTest, AShipThatIsDueIsHomeInTheListBeforeTheServerSaysSo) {
  const auto voyage = Voyage(9, TRADE_DOING);
  // With 2.5 seconds to go, the ship is still at sea after one second and due after three. The
  // server repeats the same unfinished voyage, so the list has to find out from the end time.
  voyage->endTime = ServerTimerTool::CurrentUTCJavaTime() + 2500;
  server.Answer([voyage](const msg::CSGetMyTradeList&) { return msg::SCGetMyTradeList{.tradeList = {voyage}}; });
  OpenPage("ShipTradeListPage");
  Advance(1);
  EXPECT_TRUE(FindShown("timeText"));
  EXPECT_FALSE(FindShown("getRewards"));
  Advance(2);
  EXPECT_FALSE(FindShown("timeText"));
  EXPECT_TRUE(FindShown("getRewards"));
}

TEST_F(ShipTradeTest, FromAShipAtSeaTheNextOfferCanBeReached) {
  OpenPage("ShipTradePage");
  Advance(0.5);
  OpenVoyage(Trades().FirstIn(TRADE_CAN_GET));
  Tap("goOutBtn");
  Tap("skipBtn");
  ASSERT_FALSE(FindShown("pageRoot/goOutBtn"));
  // The new offer is added to the client's list alone, and the arrow has to find it there.
  Trades().tradeInfoList.push_back(Voyage(9, TRADE_CAN_GET));
  Tap("nextBtn");
  EXPECT_TRUE(FindShown("pageRoot/goOutBtn"));
  // The page was opened for the first voyage but has moved on to the offer; coming back, it must
  // show the voyage looked at last and not the one it was opened with.
  PageManager::Instance().MarkHistory();  // a fight
  PageManager::Instance().RestoreHistory();
  ASSERT_TRUE(Until([] { return FindShown("pageRoot") != nullptr; }));
  Advance(1);
  EXPECT_TRUE(FindShown("pageRoot/goOutBtn")) << "the same voyage is offered again";
}

TEST_F(ShipTradeTest, APressedShipComesToTheMiddleAndIsTheChosenOne) {
  OpenPage("ShipTradePage");
  Advance(0.5);
  OpenVoyage(Trades().FirstIn(TRADE_CAN_GET));
  const auto cards = FindShown("scrollView")->GetAllBelow<ShipViewItem>();
  const auto other =
      std::ranges::find_if(cards, [](const auto* card) { return std::abs(card->node.LocalPosition().x) > 1; });
  ASSERT_NE(other, cards.end());
  ShipViewItem& pressed = **other;
  const std::string name = TextOf(pressed, "shipNameText");
  // With equal names the check after the press would prove nothing.
  ASSERT_NE(name, TextOf("pageRoot/shipNameText"));
  Press(*pressed.node.GetBelow<Button>());
  Advance(0.6);
  EXPECT_EQ(TextOf("pageRoot/shipNameText"), name);
  EXPECT_NEAR(pressed.node.LocalPosition().x, 0, 1);
}

TEST_F(ShipTradeTest, AVoyageThatIsListedApartIsFollowedUntilSheIsUnloaded) {
  constexpr int64_t letter = 5201;
  // This voyage is handed to the page directly and not taken from the list in ShipTradeData. The
  // page has to follow it by its guid, from setting sail to the request for the rewards.
  OpenVoyage(msg::TradeInfo{.guid = letter, .tradeId = 201, .tradeState = int{TRADE_CAN_GET}});
  Tap("goOutBtn");
  Tap("skipBtn");
  EXPECT_FALSE(FindShown("pageRoot/goOutBtn"));
  server.Shared<sample::Voyages>().Shorten(server, letter, 100'000'000);
  Advance(0.5);
  // Skipping the homecoming leads straight to the request for the rewards; no button is pressed
  // for it.
  Tap("skipBtn");
  ASSERT_TRUE(server.Last<msg::CSGetRewards>());
  EXPECT_EQ(server.Last<msg::CSGetRewards>()->tradeGuid, letter);
}

TEST_F(ShipTradeTest, WhatSlidInBesideTheMapGoesWithIt) {
  OpenPage("ShipTradePage");
  Advance(0.5);
  Tap("MAP_1/btn");
  ASSERT_TRUE(PageManager::Instance().IsOpen("ShipTradeQuickPage"));
  Tap("ShipTradePage/close");
  EXPECT_FALSE(PageManager::Instance().IsOpen("ShipTradeQuickPage"));
}

TEST_F(ShipTradeTest, AnotherVoyageTakesThePlaceBesideTheMap) {
  OpenPage("ShipTradePage");
  Advance(0.5);
  // A page without a voyage is open already when the map is tapped. The new one must take its
  // place: if both reacted to the departure, the tip would be counted twice.
  OpenPage<ShipTradeQuickPage>({});
  Tap("MAP_1/btn");
  Tap("ShipTradeQuickPage/autoBtn", 0);
  EXPECT_EQ(std::ranges::count_if(Tips(), [](const auto& words) { return words.ends_with("has set sail"); }), 1);
  ClosePage("ShipTradeQuickPage");
  // Closing the side page also has to clear the mark on the map.
  EXPECT_FALSE(FindShown("MAP_1/selectUI"));
}

TEST_F(ShipTradeTest, TooFewWindsDoNotPromiseThatSheComesHome) {
  GivenCount(217811, 2);
  // Two winds cover an hour, 3,600,000 milliseconds. The first voyage has 2.5 hours left and would
  // need five; the second has just the hour, and exactly enough counts as done.
  for (const int64_t left : {9'000'000, 3'600'000}) {  // each wind takes half an hour
    const auto voyage = Voyage(1, TRADE_DOING);
    voyage->endTime = ServerTimerTool::CurrentUTCJavaTime() + left;
    OpenPage("TradeRapidDonePage", voyage);
    Advance(0.5);
    Tap("addBtn");
    EXPECT_EQ(IsShown("canDone"), left == 3'600'000);
    ClosePage("TradeRapidDonePage");
    Advance(0.5);
  }
}

TEST_F(ShipTradeTest, TheListComesBackAtTheSameTab) {
  OpenPage("ShipTradeListPage");
  Advance(0.5);
  // The refresh button belongs to this tab, so below it tells which tab is open.
  TapText(T("ShipTradeTab_Survey"));
  Tap("tradeItem(Clone)/card");
  ASSERT_TRUE(PageManager::Instance().IsOpen("ShipTradeDetailPage"));
  ClosePage("ShipTradeDetailPage");
  Advance(0.5);
  EXPECT_TRUE(FindShown("ShipTradeListPage/refreshBtn"));

  PageManager::Instance().ForceCloseAllUI();  // as by a trip
  OpenPage("ShipTradeListPage");
  Advance(0.5);
  EXPECT_TRUE(FindShown("ShipTradeListPage/refreshBtn"));
  // Closing the list by its own button forgets the tab, unlike the forced closing above, which
  // keeps it.
  Tap("ShipTradeListPage/closeBtn");
  OpenPage("ShipTradeListPage");
  Advance(0.5);
  EXPECT_FALSE(FindShown("ShipTradeListPage/refreshBtn"));
}

TEST_F(ShipTradeTest, TheNextVoyageIsOneThatCanBeLookedAt) {
  // Just the first and the last can be looked at by themselves. Forward from 1 the search passes
  // over 2 and 3 and gives 4, from 4 it wraps round to 1, and backwards from 1 it wraps to 4.
  Trades().tradeInfoList = {Voyage(1, TRADE_CAN_GET), Voyage(2, TRADE_DONE), Voyage(3, TRADE_FINISH),
                            Voyage(4, TRADE_DOING)};
  const auto next = [](bool prev, int64_t from, int64_t usual) {
    return Trades().GetNextTradeInfo(prev, from, usual)->guid;
  };
  EXPECT_EQ(next(false, 1, 0), 4);
  EXPECT_EQ(next(false, 4, 0), 1);
  EXPECT_EQ(next(true, 1, 0), 4);
  // The voyage named as the usual one is let through although it is over: backwards from 4 the
  // answer is 3, which the first call passed over.
  EXPECT_EQ(next(true, 4, 3), 3);
  EXPECT_EQ(next(false, 9, 0), 4);  // none of them
}
}
