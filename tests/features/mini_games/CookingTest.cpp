/*
 * Cooks, speeds up and serves dishes through the kitchen pages against the simulated server. SetUp
 * opens the state page for each test, and the tests compare what the pages do with the dishes and
 * levels kept in the shared SpringActiveDataMgr. Some changes come from taps, others are pushed by
 * the server.
 */
#include <gmock/gmock.h>

#include "features/mini_games/cooking/SpringActiveDataMgr.h"
#include "features/mini_games/MiniGameTest.h"
#include "kit/game/TapAndRead.h"
#include "protocol/common.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;

struct CookingTest : MiniGameTest {
  void SetUp() override {
    MiniGameTest::SetUp();
    OpenPage("CookingStatePage");
    Advance(1);
  }
  static SpringActiveDataMgr& Kitchen() { return SpringActiveDataMgr::Instance(); }
};

TEST_F(CookingTest, ADishIsServedAndItsPlaceIsFreeForTheNext) {
  EXPECT_TRUE(Kitchen().AnyDishComplete());
  Tap("dishBtn", 1);
  EXPECT_TRUE(PageManager::Instance().IsOpen("UIStartCookingPage"));
  KeepPicture("cooking_dish");
  ClosePage("UIStartCookingPage");
  Advance(1);
  Tap("getRewardBtn", 3);
  EXPECT_THAT(Texts(), Contains("A dish that nobody here has ever tasted! You first, captain."));
  // The reward page appears some time after the line of talk, so it is awaited rather than checked
  // at once.
  ASSERT_TRUE(Until([] { return PageManager::Instance().IsOpen("GetPage"); }, 10));
  ClosePage("GetPage");
  Advance(1);
  EXPECT_EQ(Kitchen().dishData.size(), 1);
  Tap("openRoot");
  Tap("CookingMenuPage/makeBtn", 1);
  // The dish that was left and the new one are both cooking now.
  EXPECT_EQ(Kitchen().GetCurCookingNum(), 2);
  EXPECT_TRUE(PageManager::Instance().IsOpen("CookingStatePage"));
}

TEST_F(CookingTest, NoMoreWoodIsBurntThanADishNeeds) {
  GivenCount(217021, 50);
  GivenCount(217022, 50);
  Tap("accBtn");
  Tap("CookingSpeedPage/addBtn");  // the first log
  // With the tap before, addBtn is pressed ten times, yet the request below may ask for 4 logs
  // only.
  for (int i = 0; i < 9; ++i) Tap("CookingSpeedPage/addBtn", 0.1);
  Tap("okBtn", 1);
  ASSERT_TRUE(server.Last<msg::CSAccelerateCook>());
  ASSERT_EQ(server.Last<msg::CSAccelerateCook>()->SpeedUpItems.size(), 1);
  EXPECT_EQ(server.Last<msg::CSAccelerateCook>()->SpeedUpItems.front()->num, 4) << "of the 100 minutes that were left";
  EXPECT_EQ(Kitchen().GetCurCookingNum(), 0);
}

TEST_F(CookingTest, TheNextLevelRewardIsPaidOnce) {
  // The reward shown is for the next level. Once that of level 2 has been taken the manager moves
  // on to level 3, whose button opens the level page instead of paying.
  EXPECT_EQ(Kitchen().GetNextRwdShowLv(), 2);
  Tap("levelRewardBtn", 1);
  ASSERT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  ClosePage("GetPage");
  Advance(1);
  EXPECT_EQ(Kitchen().GetNextRwdShowLv(), 3);
  Tap("levelRewardBtn", 1);
  EXPECT_TRUE(PageManager::Instance().IsOpen("CookingLevelPage")) << "that one is still to come";
}

TEST_F(CookingTest, ADishMayBeServedBeforeItsSlotAsksWhetherItIsDone) {
  const int64_t now = sample::Now();
  // The dishes from the server's first answer are removed, so that the pushed dish stands alone.
  Kitchen().dishData.clear();
  server.Push(msg::SCStartCookDish{
      msg::DishInfo{.guid = 77, .dishId = 1, .dishState = 1, .startTime = now - 5000, .endTime = now + 1000}});
  Advance(1.5);
  // The reward arrives as a push, without a tap on the dish's slot, so the page has to cope with a
  // change it did not ask for.
  server.Push(msg::SCReceiveReward{.updateDishInfo = msg::DishInfo{.guid = 77, .dishId = 1},
                                   .cookingInfo = msg::CookingInfo{.cooklv = 2}});
  // Forgetting the earlier messages proves that the request for cooking data is sent after the
  // dish was served.
  server.Forget();
  Advance(1.5);
  EXPECT_TRUE(server.Last<msg::CSGetCookingInfo>());
}
}
