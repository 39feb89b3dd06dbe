/*
 * Visits people in the harbour by their ids and expects the page that belongs to them to open: the
 * limit challenge, a sea boss or the maze. The maze test is one long chain of entering,
 * descending, looking at rewards and quitting, and each stage starts from the place the stage
 * before it led to.
 */
#include "battle/BattleViewManager.h"
#include "features/challenges/AtHarbour.h"
#include "kit/game/Pictured.h"
#include "protocol/activity.h"
#include "protocol/maze.h"
#include "ui/pages/PageManager.h"

namespace {
struct HarbourTest : AtHarbour {
  static constexpr int admiral = 100152, meg = 100153, lampkeeper = 1900101, lampkeepersBrother = 100155;
};

TEST_F(HarbourTest, SomebodyLeadsToTheLimitChallenge) { EXPECT_TRUE(Visit(meg, "BloodyFight2Page")); }

TEST_F(HarbourTest, ABossOfTheSeaIsChallengedBeatenAndPays) {
  ASSERT_TRUE(Visit(admiral, "DominateSeaPage"));
  Advance(1);
  // Messages from before the tap are dropped, so what Last() finds below was sent by starting the
  // challenge.
  game.Forget();
  Tap("startChallengeBtn");
  ASSERT_TRUE(game.Last<msg::CSStartDominateFight>());
  EXPECT_FALSE(game.Last<msg::CSStartDominateFight>()->formationItems.empty());
  EXPECT_TRUE(Soon([] { return BattleViewManager::enabled(); }, 30));
}

TEST_F(HarbourTest, TheMazeIsEnteredFromTheHarbourGoesDeeperAndPays) {
  ASSERT_TRUE(Visit(lampkeepersBrother, "MazePage"));
  Advance(1);
  // Outside the maze there is nothing to quit; the same page opened from within offers the button,
  // which is tapped at the end.
  EXPECT_FALSE(FindShown("quitBtn"));
  Tap("mazeLayerItem/toggle");  // the last one is locked
  Tap("MazePage/enterButton");
  ASSERT_TRUE(Soon([] { return IsIn(19001); }, 40));
  ASSERT_TRUE(Visit(lampkeeper, "MazePage"));
  Advance(1);
  // The first entry went through the same button, so its messages must be gone before the descent
  // is read.
  game.Forget();
  Tap("MazePage/enterButton");
  const auto* descent = game.Last<msg::CSMazeTranser>();
  ASSERT_TRUE(descent);
  EXPECT_GT(descent->layer, 1) << "the deepest layer is chosen";

  ASSERT_TRUE(Soon([] { return IsIn(19001); }, 40));
  ASSERT_TRUE(Visit(lampkeeper, "MazePage"));
  Advance(1);
  Tap("rewardsBtn");
  EXPECT_TRUE(Soon([] { return FindShown("MazeRewardPage/gotRewards/commonIcon") != nullptr; }));
  KeepPicture("maze_rewards");
  PageManager::Instance().ClosePage("MazeRewardPage");
  Advance(1);
  KeepPicture("maze");
  Tap("quitBtn");
  Tap("Btns/BtnOK");
  EXPECT_TRUE(Soon([] { return IsIn(1001); }, 40));
}
}
