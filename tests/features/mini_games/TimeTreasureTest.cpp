/*
 * Tests the reward tips as a single widget on table rows of their own, and the treasure pages as a
 * player walks through them. The pages start at the choice of chests, from where an open chest or
 * a key leads on to TimeTreasureSignPage with its daily rewards. Claims and keys are checked by
 * the requests that reach the server.
 */
#include <gmock/gmock.h>

#include "features/mini_games/MiniGameTest.h"
#include "features/mini_games/time_treasure/TimeTreasureChooseThreeTips.h"
#include "kit/GivenRows.h"
#include "protocol/activity.h"
#include "tables/TableTimeLimitTreasureReward.h"
#include "ui/widgets/Spawn.h"

namespace {
struct TimeTreasure : Paged {};

TEST_F(TimeTreasure, ListsEachThingOnceWithItsWholeCount) {
  GivenSamples();
  // Item 211001 stands in both rows, 5 and 3, and must appear once as 8; the entry with 100 is the
  // second thing. That makes two icons for three entries.
  GivenRows(tableTimeLimitTreasureRewardDao,
            {{.id = 1, .type = 1, .reward = "1001,211001,5"}, {.id = 2, .type = 1, .reward = "1001,211001,3;5,0,100"}});
  auto& tips =
      *Spawn<TimeTreasureChooseThreeTips>("restobundle/pages/TimeTreasureChooseThreeTips", *Find("/GameMain/Canvas"));
  // The widget is spawned outside the pages, so the test itself has to remove its node at the end.
  atEnd.push_back([node = Handle<Node>(tips.node)] { DestroyNow(node); });
  // The second round gives the same data again: the icons must be replaced and stay 2, not grow to
  // 4.
  for (int times = 0; times < 2; ++times) {
    tips.SetData(1, "Sunken treasure");
    Frames(2);
    EXPECT_THAT(Texts(), testing::IsSupersetOf({"Sunken treasure", "8", "100"}));
    EXPECT_EQ(FindShown("content")->GetAllBelow<CommonIcon>(false).size(), 2u);
  }
  Press("confirmBtn");
  EXPECT_FALSE(tips.node.Active());
}

struct TreasurePages : MiniGameTest {
  void SetUp() override {
    MiniGameTest::SetUp();
    Open("TimeTreasureChooseThreePage");
    Advance(0.5);
  }
};

TEST_F(TreasurePages, ShowOpenChestsFirstAndPayEachDayOnce) {
  EXPECT_EQ(TextOf("titleText"), "The pearl diver's");
  EXPECT_EQ(TextOf("grayTitleText"), "The king's chest");
  // With an arrow to the right only, the page stands at the first chest, which is the open one.
  EXPECT_FALSE(FindShown("leftArrow"));
  EXPECT_TRUE(FindShown("rightArrow"));
  Tap("enterObj");
  Advance(0.5);
  // The same button serves one day after the other: the first tap claims 202, the next one 203,
  // after which it must vanish.
  for (const int day : {202, 203}) {
    Tap("canReceiveObj");
    Advance(0.5);
    EXPECT_EQ(server.Last<msg::CSGetTimeLimitTreasureReward>()->id, day);
    EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
    PageManager::Instance().ClosePage("GetPage");
    Advance(1);
  }
  EXPECT_FALSE(FindShown("canReceiveObj")) << "the other days are still to come";
  // Another page on top and its closing bring the sign page back, which must not offer the claimed
  // days anew.
  OpenPage("ShoppingPage");
  Advance(0.5);
  PageManager::Instance().ClosePage("ShoppingPage");
  Advance(0.5);
  ASSERT_TRUE(PageManager::Instance().IsOpen("TimeTreasureSignPage"));
  EXPECT_FALSE(FindShown("canReceiveObj")) << "the page has come back";
}

TEST_F(TreasurePages, AreOpenedByTheirKeys) {
  // Trying to open the chest only gives a tip; it takes the key button to send the request.
  Tap("openObj");
  EXPECT_THAT(Tips(), testing::Contains("This chest wants its key"));
  Tap("keyBtn");
  Advance(0.5);
  EXPECT_EQ(server.Last<msg::CSGetTimeLimitTreasureType>()->type, 1);
  EXPECT_TRUE(PageManager::Instance().IsOpen("TimeTreasureSignPage"));
  PageManager::Instance().ClosePage("TimeTreasureSignPage");
  Advance(1);
  // This was the grey title before the key was used, so the choice of chests has been refreshed on
  // return.
  EXPECT_EQ(TextOf("titleText"), "The king's chest");
  EXPECT_EQ(TextOf("endTimeText"), "Days left: 7");
}

TEST_F(TreasurePages, StayShutWhereTheServerRefusesTheKey) {
  // The page of days may open only on a reply, never on the press alone.
  server.Answer(
      [](const msg::CSGetTimeLimitTreasureType&) -> msg::SCGetTimeLimitTreasureType { throw Refusal{"No."}; });
  Tap("keyBtn");
  Advance(0.5);
  EXPECT_FALSE(PageManager::Instance().IsOpen("TimeTreasureSignPage"));
}
}
