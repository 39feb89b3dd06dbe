/*
 * Plays through the recharge pages as a player would: choosing a tab, buying diamonds, gifts,
 * cards and the pass, and closing the page that shows what was received. Most steps press a
 * visible text, and the results are read from the texts on screen, from the last message to the
 * server or from what the channel was told. The last test needs no page and looks at the order of
 * gifts alone.
 */
#include "data/player/PlayerData.h"
#include "data/settings/GameUserData.h"
#include "features/player/CaptainTest.h"
#include "features/recharge/gifts/GiftTypeData.h"
#include "features/recharge/GivenStore.h"
#include "features/recharge/RechargeGiftItemNew.h"
#include "features/recharge/RechargePageNew.h"
#include "features/recruit/video/VideoRecruitBuyPage.h"
#include "kit/game/GivenChannel.h"
#include "kit/GivenRows.h"
#include "protocol/gift.h"
#include "protocol/recharge.h"
#include "startup/GameMain.h"
#include "tables/TableGiftPermanentConfig.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

struct Recharge : CaptainTest {
  GivenPurchaseService service;

  void OpenAt(RechargePageParam param = {}) {
    Open("RechargePage", param);
    Advance(0.4);
  }
  // Finds a text with exactly these words and climbs from it to the nearest node with a Button or
  // Toggle, which is pressed. A text with neither above it is passed over, so a mere label with
  // the same words does no harm.
  void PressText(std::string_view words) {
    for (const Text* text : FindAll<Text>()) {
      if (text->GetText() != words) continue;
      for (const Node* node = &text->node; node; node = node->Parent()) {
        if (!node->Get<Button>() && !node->Get<Toggle>()) continue;
        Press(*node);
        return Frames(3);
      }
    }
    ADD_FAILURE() << words << " is not among " << testing::PrintToString(Texts());
  }
  // The button with the price of what has that name.
  void BuyCalled(std::string_view name) {
    for (const Text* text : FindAll<Text>()) {
      if (text->GetText() != name) continue;
      // The name and the button lie in different branches of the cell, so the way leads up to the
      // GiftCell and down again.
      Press(*text->node.GetAbove<GiftCell>()->node.Find("open/buyBtn"));
      return Frames(3);
    }
    ADD_FAILURE() << name << " is not among " << testing::PrintToString(Texts());
  }
  // Checks that something was received, and clears the page away before the test goes on with the
  // one beneath.
  void CloseReceived() {
    EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
    ClosePage("GetPage");
    Frames(3);
  }
};
}

TEST_F(Recharge, DiamondsArePaidForByTheChannel) {
  auto& channel = GivenChannel();
  GameMain::isSDKLogin = true;
  // The flag is static and would outlive this test if it were not put back.
  atEnd.push_back([] { GameMain::isSDKLogin = false; });
  OpenAt();
  KeepPicture("recharge_diamonds");
  PressText("300");
  EXPECT_THAT(Texts(), Contains("Do you want to purchase 300 diamonds for $4.99?"));
  Tap("MessageBoxWindow/Btns/BtnOK");
  EXPECT_EQ(channel.Last("pay", "product_id"), "diamonds_300");
  EXPECT_EQ(channel.Last("pay", "order_amount"), "4.99");
  CloseReceived();
  PressText("300");
  Tap("MessageBoxWindow/Btns/BtnOK");
  EXPECT_EQ(server.Last<msg::CSSDKRecharge>()->paymentId, "diamonds_300");
}

TEST_F(Recharge, AGiftIsBoughtAsOftenAsItMayBe) {
  OpenAt();
  PressText("Every day");
  KeepPicture("recharge_gifts");
  BuyCalled("A biscuit a day");
  CloseReceived();
  EXPECT_THAT(Texts(), Contains("Left today:\u202f 0"));
  // Drops the request of the first purchase. Without this, the check below would find that one and
  // could not tell that the second press sent nothing.
  server.Forget();
  BuyCalled("A biscuit a day");
  EXPECT_THAT(Tips(), Contains("You have bought all that you may"));
  EXPECT_FALSE(server.Last<msg::CSBuyGiftActivity>());

  Me().coin.cacheCoin.clear();
  PressText("For the crew");
  BuyCalled("A round for all");
  Tap("MessageBoxWindow/Btns/BtnOK");
  // Contains compares whole texts, so this looks for a text that is just the dollar sign.
  EXPECT_THAT(Texts(), Contains("$")) << "who lacks diamonds is shown some";
  PressText("Every day");

  PressText("Ship's boy's bundle");
  KeepPicture("recharge_gift_page");
  Tap("RechargeGiftBuyPage/buyBtn");
  EXPECT_EQ(server.Last<msg::CSBuyGiftActivity>()->giftId, 9102);
  CloseReceived();
  // One of three has just been bought, which leaves 2.
  EXPECT_EQ(TextOf("RechargeGiftBuyPage/limitType"), "Left today:\u202f <color=#ba3901>2</color>/3");
}

TEST_F(Recharge, AVoucherMakesAGiftCheaper) {
  OpenAt({.tab = RechargeEnum::GiftGroup, .giftGroup = 5});
  KeepPicture("recharge_fair");
  BuyCalled("Harvest crown");
  KeepPicture("recharge_vouchers");
  // The price follows the choice: ¥24 when the window opens, ¥15 once another voucher is picked.
  // The item id of the picked voucher is what the server gets.
  EXPECT_EQ(TextOf("discountPriceText"), "¥24");
  PressText("Admiral's favour");
  EXPECT_EQ(TextOf("discountPriceText"), "¥15");
  PressText("Buy");
  EXPECT_EQ(server.Last<msg::CSSelectDiscountType>()->itemId, 240102);
  CloseReceived();

  // Paying in full passes through the same window and the same message, with discountType 0 in
  // place of a voucher.
  BuyCalled("Harvest crown");
  PressText("At the full price");
  PressText("Buy");
  EXPECT_EQ(server.Last<msg::CSSelectDiscountType>()->discountType, 0);
  CloseReceived();
  BuyCalled("An apple for everybody");
  EXPECT_EQ(server.Last<msg::CSBuyGiftActivity>()->giftId, 9504) << "what costs nothing needs no voucher";
}

TEST_F(Recharge, OpensWhereItIsAskedTo) {
  using enum RechargeEnum;
  // Each pair holds what is asked for and the tab that must be shown. Recharge, MaxCount and a
  // gift group that cannot be shown, 99, end at Gift, while group 7 is kept.
  const std::tuple<RechargePageParam, RechargeEnum> cases[] = {{{.tab = RechargeEnum::Recharge}, Gift},
                                                               {{.tab = MonthCard}, MonthCard},
                                                               {{.tab = InApp}, InApp},
                                                               {{.tab = MaxCount}, Gift},
                                                               {{.tab = GiftGroup, .giftGroup = 7}, GiftGroup},
                                                               {{.tab = GiftGroup, .giftGroup = 99}, Gift}};
  FakeStore::Open();
  for (const auto& [param, shown] : cases) {
    OpenAt(param);
    EXPECT_EQ(PageManager::Instance().GetPage<RechargePageNew>()->saveEnumType, shown) << std::to_underlying(param.tab);
    ClosePage("RechargePage");
    Frames(2);
  }
  // With charging closed the page must not open at all, rather than open empty.
  Me().isOpenCharge = false;
  OpenAt();
  EXPECT_FALSE(PageManager::Instance().IsOpen("RechargePage"));
}

TEST_F(Recharge, GiftsOfATabThatWasLeftMeanwhileAreNotShownInTheNext) {
  OpenAt();
  // The two kinds of message change roles here. On the opening tab the BI one must be ignored;
  // after "For you" it is the plain one, whether it comes with a second value or without.
  Push(msg::SCGetBIGiftActivityInfo{{msg::ActivityGiftInfo{.giftName = "Late"}}});
  EXPECT_THAT(Texts(), Not(Contains("Late")));
  PressText("For you");
  server.Push(msg::SCGetGiftActivityInfo{{msg::ActivityGiftInfo{.giftName = "Late"}}});
  Push(msg::SCGetGiftActivityInfo{{msg::ActivityGiftInfo{.giftName = "Late"}}, 7});
  EXPECT_THAT(Texts(), Not(Contains("Late")));
}

TEST_F(Recharge, WhoIsThereAlreadyIsLedToTheOtherTab) {
  using enum RechargeEnum;
  FakeStore::Open();
  OpenAt({.tab = MonthCard});
  // Kept over the later calls of OpenAt, which must lead the open page to another tab and not
  // replace it, or this pointer would dangle.
  const auto* page = PageManager::Instance().GetPage<RechargePageNew>();
  OpenAt({.tab = InApp});
  EXPECT_EQ(page->saveEnumType, InApp);
  OpenAt({.tab = RechargeEnum::Recharge});
  EXPECT_EQ(page->saveEnumType, Gift);
  PressText("Cards");
  // Shows the page again without a new request. The tab pressed by hand must stay, and not fall
  // back to Gift, which was asked for last.
  PageManager::Instance().ShowUI();
  EXPECT_EQ(page->saveEnumType, MonthCard) << "nobody has asked for another one";
}

TEST_F(Recharge, AMonthCardIsBought) {
  OpenAt({.tab = RechargeEnum::MonthCard, .monthCardType = msg::MonthCardType::QUARTERLY});
  KeepPicture("recharge_cards");
  EXPECT_EQ(TextOf("dayText"), "Lasts 90 d ");
  Tap("btnObject");
  EXPECT_EQ(server.Last<msg::CSSDKRecharge>()->paymentId, "card_4");
  Frames(5);
  // The same text first tells how long the card would last and, once it is bought, how many days
  // are left.
  EXPECT_EQ(TextOf("dayText"), "Days left: 90");
  EXPECT_TRUE(Me().isActiveMonthCard);
  EXPECT_FALSE(FindShown("btnObject"));
  // Another page is laid over this one and taken away, after which the way to the other cards must
  // be there.
  Open("BagPage");
  ClosePage("BagPage");
  Advance(0.5);
  EXPECT_THAT(Texts(), Contains(T("license_to_trade"))) << "the way to the other cards";
}

TEST_F(Recharge, ThePassForEverIsUnlockedAndPaysOutOnce) {
  Account().isClassicServer = true;
  OpenAt({.tab = RechargeEnum::MonthCard, .monthCardType = msg::MonthCardType::FOREVERPASS});
  Tap("ForeverPassUnLockBtn");
  KeepPicture("recharge_pass");
  Tap("ForeverPassGetRewardBtn");
  CloseReceived();
  // The button gives way to a text, so the reward cannot be taken a second time.
  EXPECT_FALSE(FindShown("ForeverPassGetRewardBtn"));
  EXPECT_TRUE(FindShown("ForeverPassGetRewardText"));
}

TEST_F(Recharge, TheFirstPaymentIsRewardedOnce) {
  Open("TownPage");
  PressText("Recharge");
  KeepPicture("first_charge");
  PressText("To the treasury");
  Advance(0.4);
  PressText("60");
  Tap("MessageBoxWindow/Btns/BtnOK");
  CloseReceived();
  ClosePage("RechargePage");
  // Opened anew after the payment, RechargeBtn now hands out the reward instead of leading to the
  // treasury. The second day's reward is not due yet.
  Open("FirstChargePage");
  Tap("RechargeBtn");
  CloseReceived();
  EXPECT_FALSE(FindShown("RechargeBtn"));
  PressText("Day 2");
  EXPECT_EQ(TextOf("RechargeText"), "Not yet");
}

TEST_F(Recharge, TheTimeThatAGiftIsSoldForIsToldInWords) {
  // Minutes left and the words for them. Hours and minutes are rounded up: 61 minutes are 2 h, and
  // 59 minutes and a second are 60 min, not 1 h. Days are rounded down, as 25 hours are 1 d. Even
  // one second counts as a minute, and a time in the past is over.
  const std::pair<double, const char*> cases[] = {{25 * 60, "Still 1 d "},        {61, "Still 2 h"},
                                                  {59 + 1 / 60., "Still 60 min"}, {9.9, "Still 10 min"},
                                                  {1 / 60., "Still 1 min"},       {-1, "Over"}};
  VideoRecruitBuyPage::Gifts gifts;
  for (const auto& [minutes, words] : cases)
    gifts.push_back(msg::ActivityGiftInfo{.endTime = sample::InHours(minutes / 60)});
  Open("VideoRecruitBuyPage", gifts);
  for (const auto& [minutes, words] : cases) EXPECT_THAT(Texts(), Contains(words));
}

TEST(GiftTypeData, PutsGiftsInTheOrderOfTheirTable) {
  GivenRows(tableGiftPermanentConfigDao,
            {{.giftId = 10, .sort = 5}, {.giftId = 20, .sort = 5}, {.giftId = 30, .sort = 9}});
  using Gifts = std::vector<msg::Ref<msg::ActivityGiftInfo>>;
  // Gives the ids of the first group in the order that Group has put them in.
  const auto order = [](const Gifts& gifts) {
    std::vector<int64_t> ids;
    const auto groups = GiftTypeData::Group(gifts);
    for (const auto& gift : groups.front().giftInfos) ids.push_back(gift->giftId);
    return ids;
  };
  const auto gift = [](int64_t id) { return msg::ActivityGiftInfo{.giftId = id}; };
  // The higher sort comes first, so 30 with its 9 leads. 10 and 20 share a 5, and the lower id
  // goes before the other.
  EXPECT_THAT(order({gift(20), gift(30), gift(10)}), ElementsAre(30, 10, 20));
  // Gift 5 has no row, and the list stays as it was given: 20 is still before 10, although the
  // table would turn them round.
  EXPECT_THAT(order({gift(20), gift(5), gift(10)}), ElementsAre(20, 5, 10)) << "one is not in the table";
}
