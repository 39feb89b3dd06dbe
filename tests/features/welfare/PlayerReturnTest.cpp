/*
 * Plays the pages for returning players: one claim for several days at once, and a bonus page that
 * closes itself when its time is up.
 */
#include "features/player/CaptainTest.h"
#include "protocol/player_return.h"

namespace {
struct PlayerReturn : CaptainTest {};

TEST_F(PlayerReturn, OnePressTakesAllDaysThatAreDue) {
  Open("PlayerReturnSignInTempPage");
  Advance(0.5);
  Tap("receiveBtn");
  Advance(0.5);
  EXPECT_EQ(server.Last<msg::CSPlayerReturnLoginReward>()->day, (std::vector<int>{2, 3}));
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  ClosePage("GetPage");
  Advance(1);
  EXPECT_FALSE(FindShown("receiveBtn")->Get<Button>()->Interactable());
}

TEST_F(PlayerReturn, TheBonusEndsWithItsPage) {
  // An empty answer carries no time left, so the page must close without a tap.
  server.Answer([](const msg::CSGetPlayerReturnExpBuffInfo&) { return msg::SCGetPlayerReturnExpBuffInfo{}; });
  OpenPage("PlayerReturnExpPage");
  Advance(0.5);
  EXPECT_FALSE(PageManager::Instance().IsOpen("PlayerReturnExpPage"));
}
}
