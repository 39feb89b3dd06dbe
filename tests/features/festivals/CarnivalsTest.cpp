/*
 * Goes through the carnival, festival and lucky shop pages and checks that rewards are claimed
 * once, for the right task or day. Requests go to a local server, whose answers some tests replace
 * to bring about large numbers or a late refresh. A claim ends in the reward page, which has to be
 * closed before the page below is used again. The festival also depends on the login data and on
 * pushed times, and must close when it is over.
 */
#include <gmock/gmock.h>

#include "data/Events.h"
#include "data/player/StaticData.h"
#include "features/festivals/holiday/FestivalLucyShop.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Sent.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/Things.h"
#include "protocol/carnival.h"
#include "protocol/holiday.h"
#include "protocol/open_server.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::Not;

struct Carnivals : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  void Open(const char* page, const Any& param = {}) {
    OpenPage(page, param);
    Advance(0.5);
  }
  // A failed assertion in here leaves only this helper and not the test that called it, so the
  // steps after the call still run.
  void CloseRewards() {
    ASSERT_TRUE(PageManager::Instance().IsOpen("GetPage"));
    ClosePage("GetPage");
    Advance(0.5);
  }
};

TEST_F(Carnivals, AYoungServersTracksPayOnceAndKnowLargeNumbers) {
  server.Answer([](const msg::CSGetOpenServerPowerRewardInfo&) {
    msg::SCGetOpenServerPowerRewardInfo info;
    // The second level is beyond 2,147,483,647, the most that a 32-bit number holds. It must reach
    // the label in full, so the value has to stay 64 bits wide on the whole way.
    for (const int64_t power : {int64_t{10'000}, int64_t{5'000'000'000}})
      info.osPowerRewardDatas.push_back(msg::OpenServerRewardData{.level = power});
    return info;
  });
  Open("OpenCanival/OpeCarnivalEnterPage");
  Tap("powerUp");
  EXPECT_THAT(Texts(), Contains(testing::EndsWith("/5000000000")));
  server.Forget();
  TapText("Claim");
  ASSERT_TRUE(server.Last<msg::CSGetOpenServerPowerReward>());
  EXPECT_EQ(server.Last<msg::CSGetOpenServerPowerReward>()->power, 10'000);
  CloseRewards();
  // The claim must not be offered a second time, and the far higher level must not offer one yet.
  EXPECT_THAT(Texts(), Not(Contains("Claim")));
}

TEST_F(Carnivals, TasksOfTwoWeeksFillTheBar) {
  Open("OpenCanival/OpenCarnivalLoginPage");
  server.Forget();
  TapText("Claim");
  ASSERT_TRUE(server.Last<msg::CSGetCarnivalTaskReward>());
  EXPECT_EQ(server.Last<msg::CSGetCarnivalTaskReward>()->taskId, 101) << "what can be taken comes first";
  CloseRewards();
  TapText("Day 2");
  TapText("Claim");
  EXPECT_EQ(server.Last<msg::CSGetCarnivalTaskReward>()->taskId, 202);
  CloseRewards();
  server.Forget();
  TapText("Day 9");
  EXPECT_FALSE(FindShown("GetPage"));
}

TEST_F(Carnivals, ADayOfTheCarnivalPaysAndShowsTheNextOfItsTasks) {
  Open("CarnivalActivityPage");
  TapText("Day 5");
  EXPECT_THAT(Texts(), Contains("This day is not unlocked!"));
  TapText("Day 3");
  Tap("welfare/getBtn");
  CloseRewards();
  EXPECT_FALSE(FindShown("welfare/getBtn"));
  TapText("Growing");
  server.Forget();
  TapText("Claim");
  ASSERT_TRUE(server.Last<msg::CSGetOpenCelebrationTaskReward>());
  EXPECT_EQ(server.Last<msg::CSGetOpenCelebrationTaskReward>()->TaskId, 1001);
  CloseRewards();
  // Tasks of one kind form a chain of which a single link is shown. Claiming 1001 removes its text
  // and puts its successor in the same list.
  EXPECT_THAT(Texts(), Contains("Taller still"));
  EXPECT_THAT(Texts(), Not(Contains("A little taller"))) << "done, and the next one continues it";
  TapText("Gift");
  Tap("buyBtn");
  Tap("BtnOK");
  CloseRewards();
  EXPECT_TRUE(FindShown("doneIcon"));
  Tap("back");
  EXPECT_THAT(Texts(), Contains("Day 7"));
}

TEST_F(Carnivals, TheFestivalsTabsPayAndItEndsWithIt) {
  // The login data must announce the holiday before the page is opened, because the page takes its
  // state from there.
  Root().login.HolidayType = "1";
  Root().login.HolidayOpen = true;
  Open("FestivalActivityPage");
  EXPECT_THAT(Texts(), Contains("The fishermen come home")) << "the first day that can be taken";
  EXPECT_TRUE(FindShown("FestivalActivityPage/garland")) << "the feast's own look";
  EXPECT_THAT(Texts(), Contains("For coming every day")) << "and words";
  Tap("itemPrefb(Clone)", 0);  // taken already: only looked at
  EXPECT_FALSE(server.Last<msg::CSGetHolidayLoginReward>());
  TapText("Day 2");
  CloseRewards();
  for (const char* tab : {"Recharge", "Diamonds", "Found things", "Supper", "Stall", "Presents"}) {
    TapText(tab, 0.6);
    EXPECT_TRUE(FindShown("FestivalActivityPage")) << tab;
  }
  // Times are in milliseconds: 2500 are left, then 1500, then 500. Parts of a second are cut off,
  // which gives 2, 1 and 0.
  Push(msg::SCEnterHoliday{.openActivityType = {1}, .stopTime = 2500, .curServerTime = 0});
  for (const char* left : {"0:00:02", "0:00:01", "0:00:00"}) {
    EXPECT_EQ(FindShown("closeTime")->Get<Text>()->GetText(), left);
    Advance(1);
  }
  // The flag goes first and the event second, so whoever handles the event already finds the
  // holiday closed. The page then has to go by itself.
  Root().login.HolidayOpen = false;
  EventManager::TriggerEvent(CommonEvent::Activity_Holiday_Close);
  Advance(0.5);
  EXPECT_FALSE(PageManager::Instance().IsOpen("FestivalActivityPage"));
}

TEST_F(Carnivals, TheLuckyShopCountsWhatIsLeft) {
  // Kinds 1 and 2 are measured against the global amount: 10 - 4 leaves 6. An unknown kind 7, an
  // empty text and one with too few fields all count as nothing left instead of failing.
  const msg::ShopLimitData bought{.amount = 3, .globalAmount = 4};
  const std::pair<const char*, int> cases[] = {{"0,5,0,3", 0}, {"1,10,0,0", 6}, {"2,10,0,0", 6},
                                               {"7,9,9,9", 0}, {"", 0},         {"0,5,3", 0}};
  for (const auto& [limits, left] : cases) EXPECT_EQ(FestivalLucyShopItem::Remaining(limits, bought), left) << limits;
}

TEST_F(Carnivals, TheLuckyShopIsPaidOnceForFreshGoods) {
  Open("FestivalActivityPage");
  TapText("Stall");
  // The button is locked as soon as it is pressed, so a second press cannot pay again before the
  // goods arrive. The total must grow by exactly one a round, which also shows that the button is
  // released in between.
  for (const int sent : {1, 2}) {
    Press("FestivalLucyShop/refresh");
    EXPECT_FALSE(FindShown("FestivalLucyShop/refresh")->Get<Button>()->Interactable());
    Advance(1);
    EXPECT_EQ(Sent<msg::CSRefreshShop>(server), sent);
  }
}

TEST_F(Carnivals, TheLuckyShopIsPatientWithALateServer) {
  // Every answer names a refresh time that lies a minute in the past, so the shop always finds its
  // goods outdated. It must space its questions out: three in about twelve seconds, not one a
  // frame.
  server.Answer(
      [](const msg::CSGetShopItemList&) { return msg::SCGetShopItemList{.nextRefreshTime = sample::Now() - 60'000}; });
  Open("FestivalActivityPage");
  TapText("Stall");
  Advance(12);
  EXPECT_EQ(Sent<msg::CSGetShopItemList>(server), 3);
}
}
