/*
 * Plays the mall: opening at a good that was asked for, prices on sale, presents for friends, and
 * answers of the server that are late, huge or empty. The page takes its goods from the server one
 * shop page at a time, so the tests check both the page that was requested and the title of the
 * good in front. Purchases and gifts are followed to the diamonds, the bag or the request.
 */
#include "data/player/PlayerCoinData.h"
#include "data/player/StaticData.h"
#include "features/mini_games/MiniGameTest.h"
#include "local_servers/state/Player.h"
#include "protocol/shop.h"

namespace {
using testing::Contains;
using testing::HasSubstr;
using enum msg::ItemBaseType;

struct MallTest : MiniGameTest {
  // Without an option no good is asked for.
  void OpenMall(Any option = {}) {
    Open("ShoppingPage", std::move(option));
    Advance(0.3);
  }
};

TEST_F(MallTest, OpensAtTheGoodThatAPageAskedFor) {
  // The index may come with its key or as a bare number in text. Good 13 is on the second page,
  // which therefore has to be requested.
  for (const char* option : {"queryGoodIndex=13", "13"}) {
    OpenMall(std::string(option));
    EXPECT_EQ(server.Last<msg::CSGetShopItemList>()->pageId, 2);
    EXPECT_EQ(TextOf("m_titleName"), "Money");
    // Closed so that the next round opens afresh; asking while the mall is open is a test of its
    // own.
    PageManager::Instance().ClosePage("ShoppingPage");
    Frames(2);
  }
  // A plain int is understood too.
  OpenMall(102);
  EXPECT_EQ(TextOf("m_titleName"), "Small experience book") << "of the first shop";
}

TEST_F(MallTest, LeadsToAnotherGoodWhileItIsOpen) {
  OpenMall(101);
  OpenMall(std::string("queryGoodIndex=13"));
  EXPECT_EQ(TextOf("m_titleName"), "Money");
  OpenMall(std::string("queryGoodIndex=12"));
  EXPECT_EQ(server.Last<msg::CSGetShopItemList>()->pageId, 2);
  // Goods 12 and 13 share a page, so the page requested is the same and just the title tells that
  // the choice has moved.
  EXPECT_NE(TextOf("m_titleName"), "Money") << "of the same page";
}

TEST_F(MallTest, SumsBeyond32BitsAreNotAffordable) {
  // The list is answered by hand to get a price close to the 32 bit limit: two at 1,900,000,000
  // are 3,800,000,000, above 2,147,483,647. Wrapped round, the sum would be negative and seem
  // affordable.
  server.Answer([](const msg::CSGetShopItemList& asked) {
    return msg::SCGetShopItemList{.shopType = asked.shopType,
                                  .shopGoods = {msg::ShopGood{.goodIndex = 1,
                                                              .shopType = asked.shopType,
                                                              .currency = {sample::Money(DIAMOND, 2'000'000'000)},
                                                              .shopItem = {sample::Item(214011)},
                                                              .discountRate = 9500,
                                                              .discountPrice = {1'900'000'000},
                                                              .maxCountPerTrade = 99,
                                                              .limitType = "0,0,0,0"}}};
  });
  OpenMall();
  Tap("addButton");
  // Large sums are shown in thousands.
  EXPECT_EQ(TextOf("m_totalMoney"), "3800000K");
  Tap("BuyButton");
  EXPECT_THAT(Texts(), Contains(T("shopmall_buyDiamondTip")));
  // The page offers to get diamonds instead and sends no purchase.
  EXPECT_FALSE(server.Last<msg::CSBuyItem>());
}

TEST_F(MallTest, ALateAnswerLeavesTheChosenGood) {
  OpenMall(101);
  // A reply for a good other than the chosen one; the title must stay with 101.
  Push(msg::SCBuyItem{.goodIndex = 102, .quantity = 1});
  Frames(3);
  EXPECT_EQ(TextOf("ShoppingPage/m_titleName"), "Recruit order");
}

TEST_F(MallTest, ChargesTheSalePriceAndShowsWhatItIsGoodFor) {
  OpenMall(101);
  EXPECT_EQ(TextOf("OnSaleRedLineText"), "80%");
  // Item 214011 is what good 101 gives, one for each bought.
  const int64_t diamonds = Coins().GetDiamond(), orders = Root().GetItemCountById(214011, ITEM);
  Tap("addButton");
  // Two at the sale price of 40.
  EXPECT_EQ(TextOf("m_totalMoney"), "80");
  Tap("BuyButton");
  Frames(5);
  EXPECT_EQ(Coins().GetDiamond(), diamonds - 80);
  EXPECT_EQ(Root().GetItemCountById(214011, ITEM), orders + 2);
  ASSERT_TRUE(PageManager::Instance().IsOpen("ShopItemGetPage"));
  // Using the item from the page that shows it leads to where it is spent.
  Tap("ShopItemGetPage/useButton");
  Advance(0.5);
  EXPECT_TRUE(Until([] { return FindShown("RecruitPage/generalTab"); })) << "where orders are taken";
}

TEST_F(MallTest, PresentsGoToFriendsAsLongAsTheAllowanceLasts) {
  OpenMall(101);
  Tap("SendPresentButton");
  Frames(3);
  ASSERT_TRUE(FindShown("sendPresentPart"));
  Tap("sendPresentPart/send");
  // A present costs the sale price as well.
  EXPECT_THAT(Texts(), Contains(HasSubstr("1 × Recruit order for 40 diamonds?")));
  Tap("BtnOK");
  Frames(5);
  ASSERT_TRUE(server.Last<msg::CSSendGift>());
  EXPECT_EQ(server.Last<msg::CSSendGift>()->goodIndex, 101);
  EXPECT_FALSE(FindShown("sendPresentPart"));

  Tap("getNumText");
  // These keys type 12, as the first one is 1.
  Tap("digits/0");
  Tap("digits/1");
  Tap("BtnOK");
  Tap("SendPresentButton");  // 12 for 480 diamonds, where 460 may still go
  EXPECT_FALSE(FindShown("sendPresentPart"));
  EXPECT_THAT(Tips(), Contains(T("shopmall_outOfSendDiamond")));
}

TEST_F(MallTest, AnAnswerWithoutAMallLeavesThePageUsable) {
  // Set before the mall opens, because the page asks for this on opening; the error it reports is
  // announced as well.
  server.Reply(msg::SCGetShopMallStruct{});
  ExpectError("商城结构为空");
  OpenMall();
  // The page still has to open and close with nothing in it.
  Tap("ShoppingPage/close");
  EXPECT_FALSE(PageManager::Instance().IsOpen("ShoppingPage"));
}
}
