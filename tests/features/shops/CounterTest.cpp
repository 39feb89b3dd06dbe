/*
 * Plays the shops where goods are sold over a counter, from the list of goods to the thanks after
 * a purchase. Goods are put into the test server's shop before the page opens, as it asks for its
 * list then. A purchase is followed from the request through the reply to money, bag and tips, and
 * tests about refusals and delays replace, hold back or push that reply themselves. The test at
 * the end works on the limits of a good alone, without a page.
 */
#include "common/Purchase.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/StaticData.h"
#include "features/mini_games/MiniGameTest.h"
#include "features/shops/goods/ShopCellItem.h"
#include "features/shops/NpcShopPageParam.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Player.h"
#include "local_servers/state/Shop.h"
#include "network/session/NetworkLogicController.h"
#include "protocol/arena.h"
#include "protocol/shop.h"
#include "tables/TableShopItemBuyInfo.h"
#include "ui/icons/NumberLabel.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using enum msg::ItemBaseType;

// At the apothecary, who takes money.
struct CounterTest : MiniGameTest {
  static constexpr int shop = msg::ShopType::MEDICINE;
  // A reference into the server's own state, keyed by the index of the good.
  auto& Goods() { return server.Shared<sample::Shop>().goods; }

  void OpenShop(std::vector<int> types = {shop}) {
    std::vector<std::string> names;
    // One name for each type, made before the types are moved into the page's parameter.
    for (const int type : types) names.push_back(fmt::format("Shop {}", type));
    Open("NPCShopPage", NpcShopPageParam{.shopTypes = std::move(types), .pageNames = std::move(names)});
    Advance(0.3);
  }
  // Starts from a card that is shown and goes up to its parent, so the shop must have at least one
  // good. The cards come in the order of the page.
  static std::vector<ShopCellItem*> Cards() { return FindShown("Cellprefab")->Parent()->GetAllBelow<ShopCellItem>(); }
  // The good has to be among the cards; otherwise no card is clicked and the earlier choice stays.
  void Choose(int goodIndex) {
    for (ShopCellItem* card : Cards()) {
      if (card->Good().GoodIndex() == goodIndex) card->ClickIt();
    }
    Frames(2);
  }
  static int64_t Have(int itemId) { return Root().GetItemCountById(itemId, ITEM); }
};

TEST_F(CounterTest, SellsWhatTheKeypadSaysAndTakesTheMoney) {
  Goods()[7001] = {sample::Money(COIN2, 300), sample::Item(212001, 10), shop, 1};
  OpenShop();
  const int64_t money = Coins().GetMoney(), herbs = Have(212001);
  Tap("getNumText");
  // The keys are numbered from 0 but begin with 1, so these two type 12. That makes 12 * 300 =
  // 3600 to pay and 12 * 10 = 120 herbs to get.
  Tap("digits/0");
  Tap("digits/1");
  Tap("BtnOK");
  EXPECT_EQ(TextOf("m_totalMoney"), "3600");
  Tap("BuyButton");
  Frames(5);
  EXPECT_EQ(server.Last<msg::CSBuyItem>()->quantity, 12);
  EXPECT_EQ(Coins().GetMoney(), money - 3600);
  EXPECT_EQ(Have(212001), herbs + 120);
  EXPECT_THAT(Tips(), Contains("You have paid Money*3600 and got 120 × Healing herb"));
  Tap("getNumText");
  // Confirming an empty keypad buys one.
  Tap("BtnOK");
  EXPECT_EQ(TextOf("m_totalMoney"), "300") << "nothing was typed";
}

TEST_F(CounterTest, StopsAtTheLimitOfTheDay) {
  Goods()[7001] = {sample::Money(COIN2, 10), sample::Item(212001), shop, 1, 5};
  // With 3 of the 5 for the day bought already, 2 are left. The key below types 9, which is cut
  // down to 2, and buying those sells the good out.
  server.Shared<sample::Shop>().bought[7001] = 3;
  Goods()[7002] = {sample::Money(COIN2, 10), sample::Item(211001), shop, 1};
  OpenShop();
  Tap("getNumText");
  Tap("digits/8");
  Tap("BtnOK");
  EXPECT_THAT(Tips(), Contains(T("inputNumisMax")));
  EXPECT_EQ(FindShown("getNumText")->GetBelow<Text>()->GetText(), "2");
  Tap("BuyButton");
  Frames(5);
  EXPECT_TRUE(FindShown("SoldOutIcon"));
  // Clears the record of requests, so that the check below cannot find the purchase made before.
  server.Forget();
  Tap("BuyButton");
  EXPECT_FALSE(server.Last<msg::CSBuyItem>());
  EXPECT_THAT(Tips(), Contains(T("shop_itemisLimited")));
  // The order is settled on opening: 7001 has the lower index, but moves behind 7002 once it is
  // sold out.
  OpenShop();
  EXPECT_EQ(Cards().back()->Good().GoodIndex(), 7001) << "what is sold out comes last";
}

TEST_F(CounterTest, AsksMoreWithEachPurchaseWhereTheTableSaysSo) {
  // Rows for the first and the second purchase. The third has no row and costs the good's own
  // price of 40.
  GivenRows(tableShopItemBuyInfoDao, {{.id = 1, .goodIndex = 7001, .buyTimes = 1, .price = 10},
                                      {.id = 2, .goodIndex = 7001, .buyTimes = 2, .price = 25}});
  Goods()[7001] = {sample::Money(COIN2, 40), sample::Item(212001), shop, 1};
  OpenShop();
  for (const char* price : {"10", "25", "40"}) {
    EXPECT_EQ(TextOf("m_totalMoney"), price);
    EXPECT_EQ(TextOf("MoneyText"), price);
    Tap("BuyButton");
    Frames(5);
  }
}

TEST_F(CounterTest, TellsWhatMoneyIsShort) {
  // More than the player has. The page finds this out itself, so no request is sent.
  Goods()[7001] = {sample::Money(UNIONCOIN, 10'000'000), sample::Item(212001), shop, 1};
  OpenShop();
  Tap("BuyButton");
  EXPECT_THAT(Tips(), Contains(T("unionCionnot")));
  EXPECT_FALSE(server.Last<msg::CSBuyItem>());
}

TEST_F(CounterTest, ThanksInWholeWordsWhateverWasPaid) {
  Goods()[7001] = {sample::Money(EXCHANGECOIN, 20), sample::Item(212001), shop, 1};
  Goods()[7002] = {sample::Money(UNIONCOIN, 20), sample::Item(212001, 5), shop, 1};
  OpenShop();
  // The first good is chosen when the shop opens, so 7001 needs no Choose here.
  Tap("BuyButton");
  EXPECT_THAT(Tips(), Contains("You have paid Wheel tickets * 20 and got 1 × Healing herb"));
  Choose(7002);
  Tap("BuyButton");
  Frames(5);
  EXPECT_THAT(Tips(), Contains("You have paid Merits * 20 and got 5 × Healing herb"));
}

TEST_F(CounterTest, ARefusedPurchaseDoesNotSpeakForTheNextOne) {
  Goods()[7001] = {sample::Money(COIN2, 300), sample::Item(212001), shop, 1};
  Goods()[7002] = {sample::Money(COIN2, 50), sample::Item(211001), shop, 1};
  OpenShop();
  server.Answer([&](const msg::CSBuyItem& asked) {
    // The first good is turned down with a result other than 0 and the second is sold.
    const bool isRefused = asked.goodIndex == 7001;
    return msg::SCBuyItem{.goodIndex = asked.goodIndex, .quantity = asked.quantity, .result = isRefused ? 1002 : 0};
  });
  Tap("BuyButton");
  Choose(7002);
  Tap("BuyButton");
  // The thanks have to name the second good with its own price, although the first was ordered
  // just before.
  EXPECT_THAT(Tips(), Contains("You have paid Money*50 and got 1 × Iron ore"));
}

TEST_F(CounterTest, WhatWasBoughtIsShownHoweverLateTheReplyComes) {
  NetworkLogicController::Instance().InitNetworkDriver();
  Goods()[7001] = {sample::Money(COIN2, 300), sample::Item(212001), shop, 1};
  OpenShop();
  // The request is recorded but gets no answer, so a reply comes just when the test pushes it.
  server.Ignore<msg::CSBuyItem>();
  const auto buy = [&] {
    Tap("BuyButton");
    // Announced before the time passes in which the error is reported.
    ExpectError("Request 3503 Timeout!!");
    Advance(15);
    EXPECT_TRUE(FindShown("NetTimeOutWindow"));
  };
  const auto isThanked = [&] { return testing::Value(Tips(), Contains(HasSubstr("You have paid Money*300"))); };
  const msg::SCBuyItem reply{.goodIndex = 7001, .quantity = 1};
  buy();
  KeepPicture("shop_timeout");
  Ask(msg::CSGetDiamondLimit{});  // and answered: the purchase still waits
  Frames(2);
  EXPECT_TRUE(FindShown("NetTimeOutWindow"));
  // Clears the first request from the record, so the one found after the press must be a new one.
  server.Forget();
  Tap("NetTimeOutWindow/BtnOK");
  EXPECT_TRUE(server.Last<msg::CSBuyItem>()) << "tried again";
  // Shorter than the 15 seconds above, so the reply arrives while the second try is still waiting.
  Advance(5);
  Push(reply);
  EXPECT_TRUE(isThanked());

  buy();
  // This time the reply comes while the window is still up, and has to close it as well as bring
  // the thanks.
  Push(reply);
  EXPECT_FALSE(FindShown("NetTimeOutWindow")) << "there is nothing left to try again";
  EXPECT_TRUE(isThanked());
  KeepPicture("shop_late_reply");
}

TEST_F(CounterTest, ShowsTheWholePriceAndThePurseThatPaysIt) {
  Goods()[7001] = {sample::Money(COIN2, 12'999), sample::Item(212001), shop, 1};
  Goods()[7002] = {sample::Money(HERO_SOUL, 20), sample::Item(211001), shop, 1};
  OpenShop();
  KeepPicture("shop_price");
  // The price is written out in full, not shortened to thousands.
  EXPECT_THAT(Texts(), Contains("12999"));
  // Looked up at each call, because the row of purses changes with the chosen good. The currency
  // of the price must be in the first one, and going back to 7001 brings back all four.
  const auto purses = [] { return FindShown("NPCShopPage/coins")->GetAllBelow<NumberLabel>(); };
  EXPECT_EQ(purses().size(), 4u);
  Choose(7002);
  KeepPicture("shop_souls");
  EXPECT_EQ(purses()[0]->intTypeFlag, HERO_SOUL);
  Choose(7001);
  EXPECT_EQ(purses().size(), 4u);
}

TEST_F(CounterTest, SomebodyMaySellUnderAnyNumber) {
  for (const int type : {2100, int{msg::ShopType::UNION2}}) {
    // The same index is written over in each round, so the good belongs to the shop that is opened
    // next.
    Goods()[7001] = {sample::Money(COIN2, 300), sample::Item(212001), type, 1};
    OpenShop({type});
    EXPECT_EQ(server.Last<msg::CSGetShopItemList>()->shopType, type);
    EXPECT_EQ(TextOf("MoneyText"), "300");
  }
}

TEST_F(CounterTest, SeveralShopsAreTabs) {
  // A page can also be asked for by text: & parts the fields, % parts the shops and their names,
  // and page counts from 1, so Herbs is in front.
  Open("NPCShopPage", std::string("shopType=2%9&pageName=Herbs%Honours&page=1"));
  Advance(0.3);
  EXPECT_EQ(TextOf("NPCShopPage/titleText"), "Herbs");
  Tap("ShopTabRoot/m_stateButton");  // the first, which is chosen already
  EXPECT_EQ(server.Last<msg::CSGetShopItemList>()->shopType, 2);
  Press(*FindShown("ShopTabRoot")->GetAllBelow<Toggle>()[1]);
  Advance(0.3);
  EXPECT_EQ(server.Last<msg::CSGetShopItemList>()->shopType, 9);
  EXPECT_EQ(TextOf("NPCShopPage/titleText"), "Honours");
  Tap("BuyButton");
  Frames(3);
  ASSERT_TRUE(server.Last<msg::CSBuyArenaShopItem>()) << "the arena has a counter of its own";
  // Not every number in such a text is accepted: 30 leaves the list of shops empty.
  EXPECT_TRUE(NpcShopPageParam::From("shopType=30&pageName=A").shopTypes.empty());
}

// What is bought for one currency may be paid from two.
TEST_F(CounterTest, TheBagGrowsByWhatWasPaidFromBothPurses) {
  auto& me = sample::PlayerOf(server);
  // The price is 150 and this purse holds 100, so the other 50 are taken from the second purse,
  // one for one. The tip at the end names both sums.
  me.money[COIN3] = 100;
  // Brings the new sum to the player's side, which has to know it before the purchase.
  me.Sync();
  Frames(3);
  Goods()[7001] = {sample::Money(COIN3, 150), sample::Item(212001), shop, 1};
  OpenShop();
  server.Answer(
      [](const msg::CSBuyItem& asked) { return msg::SCBuyItem{.goodIndex = asked.goodIndex, .quantity = 1}; });
  Tap("BuyButton");
  // Paying from a second purse has to be confirmed first.
  Tap("BtnOK");
  EXPECT_THAT(Tips(), Contains(HasSubstr("Money*50  Gold*100")));
}

TEST(ShopGoods, LimitsAreRead) {
  const auto good = [](const char* limits) {
    return ShopCellToRightParam::Of(
        msg::ShopGood{
            .goodIndex = 3, .currency = {sample::Money(COIN2, 10)}, .shopItem = {sample::Item(1)}, .limitType = limits},
        {msg::ShopLimitData{.goodIndex = 3, .amount = 4, .globalAmount = 90}});
  };
  EXPECT_FALSE(good("0,0,0,0")->IsLimited());
  // The second number limits all buyers and the fourth a single one: 100 - 90 = 10 are left in all
  // and 5 - 4 = 1 for the player. It is copied, because Buy changes it.
  auto daily = *good("1,100,1,5");
  EXPECT_EQ(daily.PersonalLeft(), 1);
  EXPECT_EQ(daily.GlobalLeft(), 10);
  daily.Buy(3);
  EXPECT_TRUE(daily.IsSellOut());
  // Buying 3 on top of 4 stops at the limit of 5 and does not count up to 7.
  EXPECT_EQ(daily.amount, 5);
}
}
