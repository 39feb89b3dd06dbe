/*
 * Plays the daily life of a union member: gifts, skills, auctions, the shop, shared notes,
 * requests for fragments and repairs. Most tests open a page, tap through it and then compare
 * texts, tips, coins or the last request. Where a case needs particular numbers, the test sets the
 * server's answer itself, and does so before the page that asks for it is opened. The fixture adds
 * the sound to what a captain's test prepares.
 */
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "features/player/CaptainTest.h"
#include "features/union/market/AuctionHourseRight.h"
#include "features/union/training/UnionSkillPage.h"
#include "framework/audio/AudioTool.h"
#include "local_servers/state/Player.h"
#include "local_servers/state/Union.h"
#include "protocol/union_buildings.h"
#include "ui/tabs/UITab.h"

// What members do for the union, and get for it.
namespace {
using testing::Contains;
using testing::HasSubstr;
using enum msg::ItemBaseType;

struct ServiceTest : CaptainTest {
  void SetUp() override {
    CaptainTest::SetUp();
    AudioTool::Instance().InitAudio();
  }
  UnionData& own = Data<UnionData>();
  static int64_t Merits() { return Coins().GetCoinValue(UNIONCOIN); }
};

TEST_F(ServiceTest, AGiftIsTakenOnceADay) {
  const int64_t merits = Merits(), money = Coins().GetMoney();
  Open("UnionWarehousePage");
  Tap("donateItems/0/donate");
  EXPECT_THAT(Texts(), Contains("Give 5000 Money to the union?"));
  Tap("Btns/BtnOK");
  Frames(4);
  EXPECT_EQ(Merits(), merits + 10);
  EXPECT_EQ(Coins().GetMoney(), money - 5000);
  EXPECT_THAT(Texts(), Contains("+500"));
  Tap("UITextGetPage/close");
  EXPECT_TRUE(FindShown("donateItems/0/donatedObj"));
  // The limit holds for all gifts together, so another item is refused as well.
  Tap("donateItems/1/donate");
  EXPECT_THAT(Tips(), Contains("You have given something today"));
}

TEST_F(ServiceTest, BothPagesOfTheStoreroomsGuardTellTheSameHealth) {
  double health = 0.29;  // a hundred times as much is a little less than 29
  // The answer holds health by reference, so giving it a new value changes what the next page is
  // told.
  server.Answer([&](const msg::CSGetUnionStoreroomGuard&) { return msg::SCGetUnionStoreroomGuard{2, health}; });
  Open("UnionGuardLevelPage");
  // A plain cut of the product would show 28%.
  EXPECT_EQ(TextOf("UnionGuardLevelPage/sliderValue"), "29%");
  ClosePage("UnionGuardLevelPage");
  health = 0.456;
  Open("UnionGuardLevelPage");
  // Here 45.6 is cut to 45 and not rounded up to 46, while the other page keeps the decimal.
  EXPECT_EQ(TextOf("UnionGuardLevelPage/sliderValue"), "45%");
  Open("UnionHouseDefendPage");
  EXPECT_THAT(TextOf("UnionHouseDefendPage/hpPercent"), HasSubstr("45.6%"));
}

TEST_F(ServiceTest, SkillsGrowNoFurtherThanTheirRoom) {
  server.Answer([](const msg::CSUpgradeUnionTrainRoomSkill& asked) {
    // Whatever skill is asked for comes back at level 2, where the button must give way to the
    // hint.
    return msg::SCUpgradeUnionTrainRoomSkill{.skills = msg::UnionTrainRoomSkill{asked.skillId, 2}};
  });
  own.UpdateTrainSkill({msg::UnionTrainRoomSkill{1, 1}, msg::UnionTrainRoomSkill{2, 0}});
  OpenPage<UnionSkillPage>({.skills = own.allSkills});
  Frames(3);
  EXPECT_THAT(Texts(), Contains("Attack +2%"));
  Tap("levelBtn");
  Frames(3);
  EXPECT_EQ(own.allSkills.GetOr(1, nullptr)->skillLev, 2);
  EXPECT_FALSE(FindShown("levelBtn"));
  EXPECT_TRUE(FindShown("levelUpTips"));
}

// Of a sale that began at 100 and is to be raised by 10.
TEST_F(ServiceTest, ABidBeatsTheHighestOne) {
  using Sale = msg::UnionShopSaleInfo;
  const auto open = [&](std::vector<msg::Ref<msg::UnionAuctionInfo>> bids) {
    server.Reply(msg::SCGetUnionShopSaleInfo{
        {Sale{.isOpen = 1,
              .shopSaleType = 1,
              .itemInfo = msg::AuctionItem{.reward = {sample::Item(214011)}, .starPrice = 100, .minAdd = 10},
              .stopTime = sample::Now() + 3'725'000,
              .state = 1,
              .auctionInfo = std::move(bids)}}});
    // The page's own request gets no reply, so the sale handed over above stays the one it shows.
    server.Answer([](const msg::CSGetUnionShopSaleInfo&) {});
    ClosePage("UnionShopPage");
    Open("UnionShopPage");
    Advance(0.4);
    FindShown("uiTab")->Get<UITab>()->SwitchTab(2);
    Frames(4);
  };
  const auto bid = [&](int price) {
    // Without this an earlier bid would still be the last one, and a refused price would look as
    // if it had been sent. With nothing sent the result is 0.
    server.Forget();
    Tap("padBtn");
    // The pad holds 1 to 9 and then 0, so the digit 1 is at place 0, 9 at place 8 and 0 at place
    // 9.
    for (const char digit : std::to_string(price)) Tap(fmt::format("digits/{}", (digit - '0' + 9) % 10));
    Tap("BtnOK");
    Tap("auctionBtn");
    const auto* sent = server.Last<msg::CSShopSale>();
    return sent ? sent->auctionPrice : 0;
  };
  open({});
  // 3'725'000 milliseconds are 3725 seconds: one hour, two minutes and five seconds.
  EXPECT_EQ(TextOf("auctionHorsePart/leftTime"), "1:02:05");
  // With no bid yet, the starting price itself is too low and one more is enough, so the step of
  // 10 does not count here.
  EXPECT_EQ(bid(100), 0);
  EXPECT_EQ(bid(101), 101);
  open({msg::UnionAuctionInfo{.playerId = 7, .name = "Gull", .auctionPrice = 150}});
  // Against 150 the step of 10 counts: 159 is refused and 160 is accepted.
  EXPECT_EQ(bid(159), 0);
  EXPECT_EQ(bid(160), 160);
  open({msg::UnionAuctionInfo{.playerId = Me().playerId, .auctionPrice = 150}});
  EXPECT_EQ(bid(160), 0) << "it asks first";
  // The highest bid is the player's own, so the new one leaves only after this confirmation.
  Tap("Btns/BtnOK");
  EXPECT_EQ(server.Last<msg::CSShopSale>()->auctionPrice, 160);
}

TEST_F(ServiceTest, ABidComesBackForTheSameThingOnly) {
  constexpr int order = 214011, book = 215001;
  const auto sell = [&](int itemId) {
    server.Reply(msg::SCGetUnionShopSaleInfo{
        {msg::UnionShopSaleInfo{.isOpen = 1,
                                .shopSaleType = 1,
                                .itemInfo = msg::AuctionItem{.reward = {sample::Item(itemId)}, .starPrice = 100},
                                .stopTime = sample::Now() + 3'725'000,
                                .state = 1}}});
  };
  server.Answer([](const msg::CSGetUnionShopSaleInfo&) {});
  // The first round comes back to the same item and keeps the bid of 2. The second finds another
  // item on sale, and the bid must start again at 1.
  for (const int next : {order, book}) {
    sell(order);
    Open("UnionShopPage");
    Advance(0.4);
    FindShown("uiTab")->Get<UITab>()->SwitchTab(2);
    Frames(4);
    Tap("auctionHorsePart/addBtn");
    EXPECT_EQ(TextOf("auctionHorsePart/myPrice"), "2");
    // Another page covers the shop while the sale changes, and closing it brings the shop back
    // with the bid from before.
    Open("AchievementPage");
    Advance(0.5);
    sell(next);
    ClosePage("AchievementPage");
    Advance(4);
    EXPECT_EQ(TextOf("auctionHorsePart/myPrice"), next == order ? "2" : "1");
    ClosePage("UnionShopPage");
    Advance(0.5);
  }
}

TEST_F(ServiceTest, TheShopSellsForMeritsAndOpensWithTheGoodThatWasMeant) {
  Open("UnionShopPage");
  Advance(0.3);
  const int64_t merits = Merits();
  Tap("BuyButton");
  Frames(4);
  EXPECT_LT(Merits(), merits);
  EXPECT_THAT(Tips(), Contains(HasSubstr("Healing herb")));
  EXPECT_EQ(FindShown("uiTab")->Get<UITab>()->Count(), 2) << "the other counters need a larger shop";
  Open("UnionInfoPage");
  // The good is named in the page's parameter as text, and the shop must open with it selected.
  Open("UnionShopPage", std::string("queryGoodIndex=11104"));
  Advance(0.3);
  EXPECT_EQ(TextOf("m_titleName"), "Recruit order");
}

TEST_F(ServiceTest, NotesAreWrittenLikedAndTalkedAbout) {
  Open("StrongerRaidersPage", msg::SCEnterUnionTRStrategy{
                                  .infos = {msg::UnionTRStrategySimpleInfo{.strategId = 1, .title = "Old", .isEdit = 1},
                                            msg::UnionTRStrategySimpleInfo{.strategId = 10, .isEdit = 1}},
                                  .editPermission = 1});
  EXPECT_EQ(TextOf("bookItem/nameText"), "Old");
  Tap("bookItem/book");
  Advance(1.5);
  Tap("RaidersDetailPage/btn1");
  Write("inputTitle", "Keep the wind");
  Write("inputContent", std::string(150, 'a'));
  Tap("saveBtn");
  Frames(3);
  // The list behind the note must take over the new title too.
  EXPECT_EQ(TextOf("bookItem/nameText"), "Keep the wind");
  Tap("RaidersDetailPage/likeBtn");
  Frames(3);
  EXPECT_EQ(TextOf("RaidersDetailPage/likeText"), "8");
  Tap("leaveMsgBtn");
  Tap("send");
  // An empty message must not be sent, so no comment has gone out up to here.
  EXPECT_FALSE(server.Last<msg::CSCommentUnionTRStrategy>());
  Write("inputText", "Aye");
  Tap("send");
  Frames(3);
  EXPECT_THAT(Texts(), Contains("Aye"));
  Tap("RaidersDetailPage/btn1");
  // The changed title is not saved, so closing must ask.
  Write("inputTitle", "Something else");
  Tap("RaidersDetailPage/close");
  EXPECT_THAT(Texts(), Contains("Keep your changes?"));
}

TEST_F(ServiceTest, FragmentsGoToWhoeverAsks) {
  Open("UnionDemandPage");
  Tap("demand/giveBtn");
  Tap("UseItemPage/confirm");
  Frames(4);
  EXPECT_EQ(server.Last<msg::CSGiveUnionBlag>()->giveNum, 1);
  EXPECT_EQ(TextOf("UnionDemandPage/giveTimes"), "Gifts left today: 3/5");
  Tap("push");
  Tap("UnionPushDemandPage/demand");
  Frames(4);
  EXPECT_THAT(Texts(), Contains("0/30"));
  // The request made a moment ago uses up the day's turn, so the second try ends in a tip.
  Tap("push");
  EXPECT_THAT(Tips(), Contains("You have already requested today!"));
}

TEST_F(ServiceTest, RepairsFillTheBarAndAnEmptyReplyDividesNothing) {
  Open("UnionActivityDonatePage");
  Tap("normalItem/submit");
  Frames(4);
  EXPECT_EQ(TextOf("progressLab"), "135/600");
  PageManager::Instance().CurrentPage()->Close();

  server.Answer([](const msg::CSEnterUnionRepair&) {
    // The reply names an item and a current count but no total. The bar then has a total of 0, and
    // the page must still show its text.
    return msg::SCEnterUnionRepair{.repairItems = {msg::UnionRepairItem{1, 99}}, .curRepairNum = 5};
  });
  Open("UnionActivityDonatePage");
  EXPECT_EQ(TextOf("progressLab"), "5/0");
}
}
