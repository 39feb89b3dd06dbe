/*
 * Buys and sells on the trade market page by tapping it, then compares the player's coins, the
 * market data and the last request the server got. Open picks the side with subType, 0 for buying
 * and 1 for selling, and lets half a second pass before the first tap.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerCoinData.h"
#include "features/mini_games/MiniGameTest.h"
#include "features/trade/market/DealMarketPage.h"
#include "kit/game/TapAndRead.h"
#include "tables/TableTradeConfig.h"

namespace {
struct TradeMarketTest : MiniGameTest {
  void Open(int subType) {
    OpenPage<DealMarketPage>({.marketType = MarketType::TradeMarket, .subType = subType});
    Advance(0.5);
  }
  static int64_t Money() { return Coins().GetCoinValue(TableTradeConfig::SystemMarketCurrency); }
};

TEST_F(TradeMarketTest, BuyingRaisesThePriceAndKeepsTheChoice) {
  Open(0);
  const int64_t before = Money();
  Tap("BuyBtn");
  Tap("BuyBtn");
  const auto asked = server.Last<msg::CSBuyMarketItem>();
  ASSERT_TRUE(asked);
  EXPECT_EQ(asked->itemDictId, 215001);
  const auto item = Find(TradeMarketData::Instance().items, &msg::MarketItemInfo::itemDictId, 215001);
  // At a flat 150 two purchases would leave exactly 300 less, so the strict comparison shows that
  // the price moved.
  EXPECT_LT(Money(), before - 2 * 150);
  EXPECT_EQ(item->price, 157);
}

TEST_F(TradeMarketTest, APressOnTheOpenTypeClosesIt) {
  Open(0);
  // The type starts open: the first tap must hide its goods and the second bring them back.
  for (const bool isOpen : {false, true}) {
    TapText("Supplies");
    EXPECT_EQ(std::ranges::count(Texts(), "Practice arms") > 0, isOpen);
  }
}

TEST_F(TradeMarketTest, WhatIsSoldOutLeavesTheList) {
  GivenCount(219101, 2);
  Open(1);
  const auto itemsToSell = [] { return TradeMarketData::Instance().GetSellItemList().size(); };
  const size_t before = itemsToSell();
  const auto items = TradeMarketData::Instance().GetSellItemList();
  // The cells stand in the order of the data list, so the item's index there finds its cell.
  const auto place = std::ranges::find(items, 219101, [](const auto& item) { return int{item->itemDictId}; });
  const auto cells = FindShown("sellTab")->GetAllBelow<TradeMarketSellShopItem>();
  Press(cells[static_cast<size_t>(place - items.begin())]->node.GetBelow<CommonIcon>()->node);
  Advance(0.5);
  Tap("PlusBtn");
  Tap("SellBtn");
  ASSERT_TRUE(server.Last<msg::CSSellMarketItem>());
  // One tap on PlusBtn makes it 2, all that was given, so the entry must go.
  EXPECT_EQ(server.Last<msg::CSSellMarketItem>()->item->num, 2);
  EXPECT_EQ(itemsToSell(), before - 1);
}

TEST_F(TradeMarketTest, TheSellersSideBeginsWithItsFirstThing) {
  Open(1);
  const auto asked = [this] { return int{server.Last<msg::CSGetMarketList>()->itemDictId}; };
  const int first = asked();
  Press(FindShown("sellTab")->GetAllBelow<TradeMarketSellShopItem>()[1]->node.GetBelow<CommonIcon>()->node);
  Advance(0.5);
  // Moving away first proves that the later return to the first item is a reset.
  EXPECT_NE(asked(), first);
  TapText("Buy");
  TapText("Sell");
  EXPECT_EQ(asked(), first);
}
}
