/*
 * Plays the card table, which is a small scene with its own camera behind the page. Buttons are
 * tapped on the page, while coins and cards are pressed at the place where the camera shows them.
 * A round survives closing the page, so opening the table has to cope with a fresh round as well
 * as a running one.
 */
#include "features/mini_games/lucky_cards/LuckyCardSceneController.h"
#include "features/mini_games/lucky_cards/SliderAndStars.h"
#include "features/mini_games/MiniGameTest.h"
#include "protocol/lucky_draws.h"

namespace {
struct LuckyCards : MiniGameTest {
  void OpenTable() {
    OpenPage("NewLuckyCardPage");
    // A fresh table offers startBtn, a round that is still going on offers endBtn.
    ASSERT_TRUE(Until([] { return FindShown("startBtn") || FindShown("endBtn"); }));
    Advance(1);
  }
  // What lies on the table is pressed where it is seen.
  void Touch(const std::string& name) {
    const Node* thing = LuckyCardSceneController::Instance()->node.FindDeep(name);
    ASSERT_TRUE(thing) << name;
    const Vec3 seen = LuckyCardSceneController::Instance()->sceneCamera->WorldToScreen(thing->Position());
    Press(Vec2{seen.x, seen.y});
    Frames(3);
  }
};

TEST_F(LuckyCards, AreChosenDealtAndTurnedOneByOne) {
  ASSERT_NO_FATAL_FAILURE(OpenTable());
  EXPECT_EQ(TextOf("flipTotalCost"), "5");
  KeepPicture("lucky_cards_table");
  Touch("coin@_2");
  EXPECT_EQ(TextOf("flipTotalCost"), "2");
  Tap("startBtn");
  ASSERT_TRUE(server.Last<msg::CSLuckyCardStart>());
  EXPECT_EQ(server.Last<msg::CSLuckyCardStart>()->times, 2);
  Advance(1.5);
  Touch("card3");
  // The second touch on the same card must not count: of two turns one is left.
  Touch("card3");
  EXPECT_EQ(TextOf("leftTimes"), "1") << "a card is turned once";
  Advance(1);
  KeepPicture("lucky_cards_turned");

  PageManager::Instance().ClosePage("NewLuckyCardPage");
  Advance(1);
  // Closing the page takes the controller with it, so the turns shown after reopening do not come
  // from the old table.
  EXPECT_FALSE(LuckyCardSceneController::Instance());
  ASSERT_NO_FATAL_FAILURE(OpenTable());
  EXPECT_EQ(TextOf("leftTimes"), "1") << "the round goes on";
  Touch("card8");
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  PageManager::Instance().ClosePage("GetPage");
  Advance(0.5);
  Tap("endBtn");
  EXPECT_TRUE(FindShown("startBtn"));
}

TEST_F(LuckyCards, OfferWhatIsMissing) {
  // One piece does not cover the cost of 5, so the start button asks first. After BtnOK the round
  // begins by itself with the full 5, without a second tap on startBtn.
  GivenCount(214032, 1);
  ASSERT_NO_FATAL_FAILURE(OpenTable());
  Tap("startBtn");
  EXPECT_FALSE(server.Last<msg::CSLuckyCardStart>());
  Tap("BtnOK");
  Advance(0.5);
  ASSERT_TRUE(server.Last<msg::CSLuckyCardStart>());
  EXPECT_EQ(server.Last<msg::CSLuckyCardStart>()->times, 5);
}
}
