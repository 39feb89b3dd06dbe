/*
 * Plays the treasury's tabs and checks two sides of each step: what the cells show, and which
 * request last reached the server. A tab has to be opened and given time before its cells are
 * collected, since they are looked up below the page that is shown. A purchase or claim ends in a
 * page of rewards, which CloseRewards requires to be open and then closes before the cells are
 * read again.
 */
#include "common/PageShortcuts.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/player/CaptainTest.h"
#include "features/recharge/GivenStore.h"
#include "features/shops/vip/VipRewardShop.h"
#include "features/shops/vip/WelfareShop.h"
#include "features/welfare/ActivityWelfareParam.h"
#include "protocol/carnival.h"
#include "protocol/gift.h"

namespace {
using testing::Contains;
using testing::ElementsAre;

// On the tabs of the treasury.
struct VipTest : CaptainTest {
  GivenPurchaseService service;

  void OpenTab(RechargeEnum tab) {
    CommonMethod::OpenRechargePageNew(tab);
    Advance(1);
  }
  void CloseRewards() {
    ASSERT_TRUE(PageManager::Instance().IsOpen("GetPage"));
    PageManager::Instance().ClosePage("GetPage");
    Advance(0.5);
  }
  // Call this only while RechargePage is shown. The index into the result is the order in which
  // the cells stand in the page.
  template <class T>
  static std::vector<T*> All() {
    return FindShown("RechargePage")->GetAllBelow<T>();
  }
};

TEST_F(VipTest, AGoodOfTheOpeningSaleIsBoughtOnce) {
  OpenTab(RechargeEnum::VipShop);
  // The same pointers are read again after the purchase, so the test relies on the cells being
  // updated in place and not built anew.
  const auto goods = All<VipRewardItem>();
  ASSERT_GT(goods.size(), 4u);
  Press(*goods[1]->node.Find("BuyBtn"));
  Advance(0.5);
  EXPECT_EQ(server.Last<msg::CSBuyVipOpenServerItem>()->rewardID, 11);
  CloseRewards();
  EXPECT_TRUE(goods[1]->ItemData()->isBuy);
  EXPECT_FALSE(goods[1]->node.Find("BuyBtn")->Active());
}

TEST_F(VipTest, TheWelfareHubTellsOfTheSaleAndLeadsThere) {
  // The times are in milliseconds. The end lies one millisecond before seven full days are over,
  // so the label must name the seventh day and not the eighth.
  server.Answer([](const msg::CSGetOpenLimitTimeShopPeriod&) {
    return msg::SCGetOpenLimitTimeShopPeriod{.startTime = 1'682'899'200'000, .endTime = 1'683'503'999'999};
  });
  Open("ActivityWelfarePage", ActivityWelfareParam{.welfareType = msg::SortType::WELFARE_CENTER,
                                                   .openType = msg::ActivityType::QXLimitedTimeShop});
  Advance(0.5);
  EXPECT_EQ(TextOf("LimitedTimeShop/startDateTime"), "2023/05/01");
  EXPECT_EQ(TextOf("LimitedTimeShop/endDateTime"), "2023/05/07");
  Tap("LimitedTimeShop/vipShop");
  Advance(1);
  EXPECT_FALSE(All<VipRewardItem>().empty());
}

TEST_F(VipTest, LevelsThatCanBeClaimedComeFirst) {
  Me().vip = 3;
  Me().vipExp = 1400;
  OpenTab(RechargeEnum::Welfare);
  std::vector<int> levels;
  for (const WelfareItem* item : All<WelfareItem>()) levels.push_back(item->Level());
  // At level 3 the levels 2 and 3 lead, the unreached 4 and 5 follow, and 1 comes last although it
  // is reached. The claim below therefore has to ask for level 2.
  EXPECT_THAT(levels, ElementsAre(2, 3, 4, 5, 1));
  EXPECT_EQ(TextOf("needNum"), "600");
  Tap("rdy2Get");
  Advance(0.5);
  EXPECT_EQ(server.Last<msg::CSGetVipLevelReward>()->vipLevel, 2);
  CloseRewards();
  EXPECT_FALSE(All<WelfareItem>()[0]->IsReady());
  // Thousands keep one decimal at most, and none where it would be zero.
  EXPECT_EQ(WelfareItem::FormatNeedDiamond(12345), "12.3K");
  EXPECT_EQ(WelfareItem::FormatNeedDiamond(20000), "20K");
}

TEST_F(VipTest, AGiftIsSoldOnceAllItsPlacesAreFilled) {
  OpenTab(RechargeEnum::ChoosenGift);
  // With a place still empty, buying sends nothing and opens the choice for that place instead.
  // That is why each choose below needs a press on buy before it, and why only the last press
  // sends the message.
  Tap("ChoosenGiftPage/buy");
  EXPECT_FALSE(server.Last<msg::CSBuyChoosenGift>());
  ASSERT_TRUE(FindShown("selectPage")) << "the first empty place opens";
  const int64_t before = Root().GetItemCountById(211002, msg::ItemBaseType::ITEM);
  const auto choose = [&](size_t choice) {
    Press(*FindShown("selectPage")->GetAllBelow<Button>()[choice]);
    Frames(3);
  };
  choose(2);
  Tap("ChoosenGiftPage/buy");
  choose(0);
  Tap("ChoosenGiftPage/buy");
  Advance(0.5);
  ASSERT_TRUE(server.Last<msg::CSBuyChoosenGift>());
  std::vector<int> chosen;
  for (const auto& item : server.Last<msg::CSBuyChoosenGift>()->chooseItems) chosen.push_back(item->itemIndex);
  // Three places are sent although only two were chosen here: the leading 0 belongs to a place
  // that needed no choice, then come the buttons 2 and 0 in the order they were pressed.
  EXPECT_THAT(chosen, ElementsAre(0, 2, 0));
  EXPECT_EQ(Root().GetItemCountById(211002, msg::ItemBaseType::ITEM), before + 60);
}
}
