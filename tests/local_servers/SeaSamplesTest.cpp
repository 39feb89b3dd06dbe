/*
 * Plays through voyages, markets, shops and the home as the sample player, with an eye on limits
 * and payments. Requests are repeated until the server refuses, or the clock is moved past the end
 * of a day to see what begins anew. Captain gives the server's own player, whose ships and money
 * are set up or read directly, while Told goes the way of the client. The voyages that run in the
 * world also need Step after the clock has moved.
 */
#include "base/Find.h"
#include "base/WallClock.h"
#include "local_servers/state/Player.h"
#include "local_servers/state/Voyages.h"
#include "local_servers/state/World.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/home_land.h"
#include "protocol/kra.h"
#include "protocol/mysterious_sea.h"
#include "protocol/player_shop.h"
#include "protocol/ship.h"
#include "SampleTest.h"
#include "tables/TableConfig.h"
#include "tables/TableShipTradeTask.h"
#include "tables/TableTradeConfig.h"

// What the local server says of ships, trade and the home, also on the next day.
namespace {
using enum msg::TradeState;

struct SeaSamples : SampleTest {
  // Only the kind of money matters for the count, hence the amount of 0.
  int64_t Has(int money) { return Captain().Count(sample::Money(money, 0)); }
  // False has two causes: no trade is on offer that can be taken, or the server refuses to let the
  // first ship go.
  bool SetsSail() {
    const auto& ship = Captain().ships[0];
    const auto offers = Told(msg::CSGetTradeDetail{});
    const auto trade = Find(offers->tradeList, &msg::TradeInfo::tradeState, int{TRADE_CAN_GET});
    return trade && Told(msg::CSGoOut{.tradeGuid = trade->guid, .shipGuid = ship->guid});
  }
};
}

TEST_F(SeaSamples, AHungryShipFindsFoodAgainTheNextDay) {
  msg::ShipInfo& ship = *Captain().ships[0];
  ship.food = 0;
  // With the day's feedings used up, the ship can neither sail nor be fed, so only the next day
  // can help her.
  ship.addFoodTimes = int{TableConfig::ShipMaxAddFoodTimes};
  EXPECT_FALSE(SetsSail());
  EXPECT_FALSE(Told(msg::CSAddFood{.shipGuid = ship.guid}));
  PassHours(24);
  // Sailing is tried before feeding: it shows that the ship has got food by herself, and the
  // feeding then shows that the count of feedings was cleared.
  EXPECT_TRUE(SetsSail());
  EXPECT_TRUE(Told(msg::CSAddFood{.shipGuid = ship.guid}));
}

TEST_F(SeaSamples, ADayHasSoManyVoyagesAndNoMore) {
  auto& voyages = server.Shared<sample::Voyages>();
  int count = 0;
  // The bound of 20 only keeps the loop from running on if no limit is met.
  for (; count < 20; ++count) {
    // Food, the time under way and the wait for new offers are all put aside in each round, so the
    // day's limit is what is left to stop the ship.
    Captain().ships[0]->food = 100;
    if (!SetsSail()) break;
    voyages.Shorten(server, server.Last<msg::CSGoOut>()->tradeGuid, 100'000'000);
    Told(msg::CSGetAllRewards{});
    voyages.nextOffers = 0;
  }
  EXPECT_EQ(count, TableConfig::ShipTradeMaxCanDoNum);
}

TEST_F(SeaSamples, WhoeverKnowsEverythingHearsSo) {
  server.Shared<sample::Voyages>().knowledge = 100'000;
  // The bound below ends the loop should the rewards never run out. The expected number comes from
  // the table: its rows with a tradeType of 1.
  int rewards = 0;
  while (rewards < 20 && Told(msg::CSGetMysticalTradeReward{})) ++rewards;
  EXPECT_EQ(rewards, std::ranges::count(tableShipTradeTaskDao.CacheList(), 1, &TableShipTradeTask::tradeType));
  const auto next = Told(msg::CSGetMysticalTradeInfo{});
  EXPECT_TRUE(next->tradeId < 0 && next->curProgress < 0);
}

TEST_F(SeaSamples, AVoyageOnTheMysteriousSeaIsPaidOnce) {
  // The day passes after the body, so the second round begins on a new day and must find
  // everything open again.
  for (int day = 0; day < 2; ++day, PassHours(24)) {
    const int64_t before = Captain().info.exp;
    ASSERT_TRUE(Told(msg::CSCreateMSea{}));
    EXPECT_TRUE(Told(msg::CSMSeaSettle{}));
    const int64_t paid = Captain().info.exp;
    EXPECT_GT(paid, before);
    EXPECT_FALSE(Told(msg::CSMSeaSettle{})) << "it had ended while the player was asked whether to leave";
    EXPECT_FALSE(Told(msg::CSCreateMSea{})) << "once a day";
    EXPECT_EQ(Captain().info.exp, paid);
  }
}

TEST_F(SeaSamples, AVoyageOnTheMysteriousSeaCountsForTheDayOnWhichItBegan) {
  constexpr int minute = 60'000;
  // One minute before midnight, so that the two minutes added after the start lead to one minute
  // past it.
  TheClock().Drive(MidnightIn(1) - minute);
  ASSERT_TRUE(Told(msg::CSCreateMSea{}));
  TheClock().Drive(TheClock().UnixMilliseconds() + 2 * minute);
  // The first round settles yesterday's voyage and may still start today's. The second settles
  // that one, and then the day's voyage is used up.
  for (int voyage = 0; voyage < 2; ++voyage) {
    const int64_t before = Captain().info.exp;
    EXPECT_TRUE(Told(msg::CSMSeaSettle{}));
    EXPECT_GT(Captain().info.exp, before);
    EXPECT_EQ(bool(Told(msg::CSCreateMSea{})), voyage == 0) << "the new day has its own";
  }
}

TEST_F(SeaSamples, AShipThatIsLeftInTheMiddleOfHerWayBurnsNothingOnceSomebodyIsBack) {
  constexpr int sea = 14001;
  auto& world = sample::WorldOf(server);
  // Lets time pass before it adds up the energy of the ships, so fuel burnt under way would show
  // as a smaller sum.
  const auto fuel = [&] {
    Advance(3);
    world.Step();
    int sum = 0;
    for (const auto& ship : Told(msg::CSKraGetInfo{})->shipInfos) sum += ship->shipEnergyInfo->leftEnergy;
    return sum;
  };
  world.GoTo(sea);
  world.Enter();
  const int before = fuel();
  // The way leads from 200 to 500 along z, and entering again interrupts it.
  world.SetOut(msg::FPoint3{.x = 1000, .z = 200}, msg::FPoint3{.x = 1000, .z = 500});
  world.Enter();  // after a mode that took the sea's place on the screen
  EXPECT_EQ(fuel(), before);
}

TEST_F(SeaSamples, NobodyEarnsByCarryingThingsToAndFroOnTheMarket) {
  constexpr int book = 215001, many = 9;
  const int currency = TableTradeConfig::SystemMarketCurrency;
  const int64_t before = Has(currency);
  // Both orders are tried, as a price that moves with each trade could make one of them pay. The
  // second round sells first, so the player must already own nine books.
  for (int i = 0; i < many; ++i) ASSERT_TRUE(Told(msg::CSBuyMarketItem{book}));
  ASSERT_TRUE(Told(msg::CSSellMarketItem{sample::Item(book, many)}));
  EXPECT_LE(Has(currency), before);
  ASSERT_TRUE(Told(msg::CSSellMarketItem{sample::Item(book, many)}));
  for (int i = 0; i < many; ++i) ASSERT_TRUE(Told(msg::CSBuyMarketItem{book}));
  EXPECT_LE(Has(currency), before);
}

TEST_F(SeaSamples, TheShopsOfOthersSellAsOftenAsTheySay) {
  constexpr int book = 215001;
  const auto count = Told(msg::CSGetPlayerShopBuyCount{});
  // Asks for the offers before each purchase, since an order from an earlier list may be gone.
  const auto buy = [&] {
    const auto offers = Told(msg::CSGetPlayerShopItemList{.itemId = book});
    return bool(Told(msg::CSPlayerShopBuyItem{.commodityId = offers->itemList.at(0)->orderId, .itemNum = 1}));
  };
  // With a limit of 5 and 2 already bought, three purchases must succeed and the fourth fail.
  for (int left = count->maxBuyCount - count->currentBuyCount; left > 0; --left) ASSERT_TRUE(buy()) << left;
  EXPECT_FALSE(buy());
}

TEST_F(SeaSamples, TheOwnShopPaysForItsUpkeepEachDay) {
  const auto shop = [&] { return Told(msg::CSGetShopInfo{})->shopInfo; };
  // The goods are taken out first, so that no sale can change the money and only two days of
  // upkeep remain.
  for (const auto& goods : shop()->itemList) Told(msg::CSTakeOutSellItem{.orderId = goods->orderId});
  const int64_t before = shop()->money;
  PassHours(48);
  EXPECT_EQ(shop()->money, before - 2 * shop()->maintainMoney);
}

TEST_F(SeaSamples, APriceOnSomebodysHeadEndsWithTheDay) {
  const auto hated = [&] { return Told(msg::CSBountyHuntHatePersons{})->list.at(0); };
  // The same request is sent three times, so only the time between can explain the different
  // answers.
  const msg::CSReleaseBountyHunt price{.playerId = hated()->playerInfo->playerId, .worth = 1000};
  EXPECT_TRUE(Told(price));
  EXPECT_FALSE(Told(price));
  PassHours(24);
  EXPECT_TRUE(Told(price));
}

TEST_F(SeaSamples, TheHomesLogTellsWhatHasHappenedThere) {
  SampleReplies::Serve(server, 1002, "Nell", true);
  const auto log = [&] { return Told(msg::CSHomeLandLogInfo{})->infos; };
  EXPECT_TRUE(log().empty());
  const auto target = Told(msg::CSGetCanRobList{})->infos.at(0);
  ASSERT_TRUE(Told(msg::CSHomeLandEnterFight{.playerId = target->pid}));
  ASSERT_EQ(log().size(), 1u);
  EXPECT_EQ(log()[0]->operationName, target->name);
  EXPECT_FALSE(log()[0]->fightResults.empty());
}

TEST_F(SeaSamples, AFriendWhoWasHelpedNeedsNoMoreHelpToday) {
  // Gives the first friend whose oper is 1. Help must move the choice on to another friend, and
  // the next day it must come back to the first.
  const auto needy = [&] {
    const auto friends = Told(msg::CSGetHomeLandFriend{})->friendList;
    return Find(friends, &msg::RelatedPlayerInfo::oper, 1);
  };
  const auto first = needy();
  ASSERT_TRUE(first);
  EXPECT_TRUE(Told(msg::CSFriendSpeedWork{.id = 10, .friendId = first->pid}));
  EXPECT_NE(needy()->pid, first->pid);
  PassHours(24);
  EXPECT_EQ(needy()->pid, first->pid);
}

TEST_F(SeaSamples, AVoyageOnTheMysteriousSeaBeginsWithEverybodyReadyAndEndsWithItsTime) {
  constexpr int sea = 15001, harbour = 1001;
  auto& world = sample::WorldOf(server);
  const auto pass = [&](double seconds) {
    TheClock().Advance(seconds);
    world.Step();
  };
  world.Enter();
  Told(msg::CSMSeaCreateRoom{});
  // Ready and then not ready again: three seconds later the player must still be in the harbour.
  for (const int state : {1, 0}) Told(msg::CSMSeaRoomReady{.readyState = state});
  pass(3);
  EXPECT_EQ(world.sceneId, harbour);
  Told(msg::CSMSeaRoomReady{.readyState = 1});
  pass(3);
  ASSERT_EQ(world.sceneId, sea);
  world.Enter();
  // The voyage lasts beyond 590 seconds and is over by 601, so its end is pinned down to within
  // eleven seconds.
  pass(590);
  EXPECT_EQ(world.sceneId, sea);
  pass(11);
  EXPECT_EQ(world.sceneId, harbour);
}
