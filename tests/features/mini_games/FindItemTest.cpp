/*
 * Covers two games: the search for things hidden in a picture, and the dive whose light runs round
 * a wheel of rewards. The search tests press the picture where the table places a thing and read
 * the state in the shared FindItemManager. The dive tests set the amount of gear before they open
 * the page, then check the request and what is shown afterwards.
 */
#include <gmock/gmock.h>

#include "features/mini_games/Events.h"
#include "features/mini_games/find_item/FindItemManager.h"
#include "features/mini_games/find_item/FindItemObjectAreaBlo.h"
#include "features/mini_games/MiniGameTest.h"
#include "features/mini_games/summer_treasure/SummerTreasurePage.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/TapAndRead.h"
#include "protocol/recruit.h"
#include "tables/TableSummerRecruitNormalReward.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;

struct FindItemTest : MiniGameTest {
  static FindItemManager& Lost() { return FindItemManager::Instance(); }
  // Gives the middle of the thing's first area as a place on the screen. Areas are fractions of
  // the picture counted from its top left corner, while the offset runs from the middle with y
  // upwards. An area at 0.2, 0.2 that is 0.2 wide and high ends up 0.2 of the width left of the
  // middle and 0.2 of the height above it.
  Vec2 PlaceOf(int objectId) {
    const auto* area = FindItemObjectAreaBlo::GetAreasByObjectId(objectId).front();
    const Node& picture = *FindShown("picture");
    const Vec2 size = picture.rect->Area().Size();
    return CenterOf(picture) + Vec2((area->areaX + area->areaWidth / 2 - 0.5f) * size.x,
                                    (0.5f - area->areaY - area->areaHeight / 2) * size.y);
  }
};

TEST_F(FindItemTest, ThingsAreFoundInTheirOrderAndAMissCostsTime) {
  OpenPage("FindItem/FindItemMainPage");
  Advance(0.5);
  Tap("singleModeButton");
  Tap("challengeButton", 4);
  ASSERT_EQ(Lost().ObjectCount(), 4);
  // Pressing the second thing before the first is a miss: it is sent to the server, but the index
  // stays at 0 and time is lost.
  const int second = Lost().game.objectIds[1];
  Press(PlaceOf(second));
  Advance(0.3);
  EXPECT_EQ(server.Last<msg::CSFindItemClickObject>()->objectId, second);
  EXPECT_EQ(Lost().currentObjectIndex, 0);
  EXPECT_LT(Lost().lastClickResult.remainTime, 88'000);
  // Runs over a copy, since the presses change the game while the loop is going on.
  for (const int id : std::vector<int>(Lost().game.objectIds)) {
    Press(PlaceOf(id));
    Advance(0.3);
  }
  EXPECT_EQ(Lost().lastGameEndData.result, 1);
  Tap("BtnOK", 1);
  EXPECT_TRUE(PageManager::Instance().IsOpen("FindItem/FindItemLevelSelectPage"));
  EXPECT_FALSE(PageManager::Instance().IsOpen("FindItem/FindItemGamePage"));
}

TEST_F(FindItemTest, TheLateEndOfASearchThatWasGivenUpLeavesTheNextOneAlone) {
  // The server leaves these two requests unanswered, so the test can push the answers itself and
  // in the order it wants.
  server.Ignore<msg::CSFindItemStartGame>();
  server.Ignore<msg::CSFindItemGiveUp>();
  OpenPage("FindItem/FindItemMainPage");
  Advance(0.5);
  Tap("singleModeButton");
  Tap("challengeButton");
  server.Push(msg::SCFindItemGameStart{3, 60, {1, 2}});
  Advance(4);
  Tap("giveUpButton");
  Tap("BtnOK");
  Tap("challengeButton");
  HeardEvents ended;
  ended.Hear(CommonEvent::FIND_ITEM_GAME_END_RECEIVED);
  // This end belongs to the search that was given up, but it arrives when the next one has been
  // asked for and has not begun. The event must still be sent once, without the dialog of a lost
  // game.
  server.Push(msg::SCFindItemGameEnd{});
  Advance(0.5);
  EXPECT_EQ(ended.Take().size(), 1u) << "the list of levels counts on it";
  EXPECT_FALSE(FindShown("BtnOK")) << "nothing is lost";
  server.Push(msg::SCFindItemGameStart{3, 60, {1, 2}});
  Advance(0.5);
  EXPECT_EQ(Lost().currentLevelId, 1);
  EXPECT_EQ(TextOf("remainCountText"), "1/2");
}

TEST_F(FindItemTest, ADiveShowsWhatItBroughtAndNothingIsSentWithoutGear) {
  // Three pieces of gear are enough for a single dive but not for ten.
  GivenCount(217031, 3);
  OpenPage("SummerTreasure/SummerTreasurePage");
  Advance(1);
  Tap("drawTenBtn");
  EXPECT_FALSE(server.Last<msg::CSSummerRecruit>());
  Tap("drawOneBtn", 8);
  ASSERT_TRUE(server.Last<msg::CSSummerRecruit>());
  ASSERT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  ClosePage("GetPage");
  Advance(1);
  EXPECT_FALSE(FindShown("clickBlockMask"));
}

TEST_F(FindItemTest, ADivesLightStopsOnWhatWasFoundAlsoAfterAFight) {
  GivenCount(217031, 3);
  // Each reward can now be found just once, so a find would change the order of the slots if the
  // wheel were sorted again.
  for (auto* row : tableSummerRecruitNormalRewardDao) row->maxTimes = 1;  // what was found goes to the end
  OpenPage("SummerTreasure/SummerTreasurePage");
  Advance(1);
  // Joins the reward ids in the order of the slots, so that two states of the wheel can be
  // compared as one string.
  const auto slots = [] {
    std::string all;
    for (const auto* slot : FindAll<SummerTreasureWheelSlot>()) all += fmt::format("{} ", slot->GetRewardId());
    return all;
  };
  const std::string before = slots();
  // The wait is shorter than the 8 a whole dive is given above, so the page is taken away and
  // brought back before the dive has run its course.
  Tap("drawOneBtn", 1);
  PageManager::Instance().MarkHistory();
  PageManager::Instance().RestoreHistory();
  Advance(1);
  EXPECT_EQ(slots(), before);
  EXPECT_TRUE(FindShown("selectedHighlight"));
}
}
