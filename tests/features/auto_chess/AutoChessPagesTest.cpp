/*
 * Opens the pages around the auto chess mode against a local server with canned answers, and
 * checks their texts, marks and requests. Open() shows a page and lets time pass so that its
 * answers can arrive. Shown() then counts texts on the screen, while Push delivers messages nobody
 * asked for. Pages opened on top of one another share their state through the server's messages,
 * so the order of closing, answering and waiting matters.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerCoinData.h"
#include "data/red_points/RedPointTips.h"
#include "engine/widgets/Button.h"
#include "features/auto_chess/pages/ships/ChessChooseShipPage.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "local_servers/state/Things.h"
#include "protocol/auto_chess.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;

struct AutoChessPagesTest : Paged {
  void SetUp() override {
    // A fatal failure in the base would only leave the base's SetUp. The macro makes this one stop
    // as well, before it works on a half-made game.
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    GivenSamples();
  }
  void Open(const char* page) {
    OpenPage(page);
    Advance(1);
  }
  // Counts texts that match as a whole, so "Claim" does not count "Claimed".
  int Shown(std::string_view text) { return static_cast<int>(std::ranges::count(Texts(), text)); }
};

TEST_F(AutoChessPagesTest, WeeklyTasksPayAndThoseOfTheClubWantItsCard) {
  // Captured by reference, so changing it later changes what the server answers next.
  bool isMember = false;
  server.Answer([&](const msg::CSGetAutoChessWeeklyTaskList&) {
    using Task = msg::AutoChessTask;
    // Tasks 2 and 5 agree in their third value and could both be claimed. The last value of task 5
    // ties it to the card, so it offers to join the club as long as isMember is false.
    return msg::SCGetAutoChessWeeklyTaskList{{Task{1, 1, 1, 0}, Task{2, 12, 2, 0}, Task{5, 2, 2, 1}}, isMember};
  });
  server.Answer([](const msg::CSGetAutoChessTaskReward& asked) {
    return msg::SCGetAutoChessTaskReward{{}, msg::AutoChessTask{asked.taskId, 12, 3, 0}};
  });
  Open("ChessWeeklyTaskPage");
  EXPECT_THAT(Texts(), Contains("（10/10）"));
  EXPECT_EQ(Shown("Claim"), 1);
  EXPECT_EQ(Shown("Join the club"), 1);
  Press("activeMonthCardBtn");
  Advance(0.5);
  // This has to come before the page is closed: the weekly tasks are asked for again when the
  // player returns from it, and that answer must already name a member.
  isMember = true;
  ClosePage("ChessCitationPage");
  Advance(1);
  EXPECT_EQ(Shown("Join the club"), 0);
  EXPECT_EQ(Shown("Claim"), 2);
  Press("receiveBtn");
  Advance(0.5);
  // Two tasks can be claimed by now. The button that is pressed belongs to task 2, and the answer
  // moves just that one on to "Claimed".
  EXPECT_EQ(server.Last<msg::CSGetAutoChessTaskReward>()->taskId, 2);
  EXPECT_EQ(Shown("Claimed"), 1);

  // Has to be closed first, or the check below would be met by the page left from the reward
  // before.
  ClosePage("GetPage");
  Push(msg::SCGetAutoChessTaskReward{{sample::Money(msg::ItemBaseType::COIN2, 5)}});
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage")) << "also where nothing is told of the task";
}

TEST_F(AutoChessPagesTest, ARewardThatWantsTheCardLightsNothing) {
  constexpr int point = msg::RedPointType::CHESS_DAILY_TASK_REWARD;
  server.Answer([](const msg::CSGetAutoChessWeeklyTaskList&) {
    return msg::SCGetAutoChessWeeklyTaskList{{msg::AutoChessTask{5, 2, 2, 1}}, false};
  });
  // Lit by hand beforehand, so the last check proves that the page puts it out when the one
  // finished task wants the card.
  RedPointTips::Instance().SetStateByType(point, true);
  Open("ChessWeeklyTaskPage");
  EXPECT_EQ(Shown("Join the club"), 1);
  EXPECT_FALSE(RedPointTips::Instance().IsMsgContainsValue(point));
}

TEST_F(AutoChessPagesTest, TheEventPaysForEachTaskAndForAllOfThem) {
  Open("EnterAutoChessPage");
  EXPECT_TRUE(FindShown("sliderRewardUnGotRedPoint"));
  Press("seeRewardsBtn");
  Advance(1);
  EXPECT_THAT(Texts(), Contains("0/6"));
  // Read before the claim, as the size of the reward is left to the sample data and only a gain is
  // checked.
  const int64_t coins = Coins().GetCoin(msg::ItemBaseType::AUTO_CHESS_COIN);
  Press("canReceiveObj");
  Advance(0.5);
  EXPECT_GT(Coins().GetCoin(msg::ItemBaseType::AUTO_CHESS_COIN), coins);
  EXPECT_THAT(Texts(), Contains("1/6"));
  // This message concerns the reward for all tasks together. It must not put out the mark while
  // single tasks can still be claimed.
  Push(msg::SCOpenEnterAutoChess{.sliderState = 3, .sliderCurrent = 1});
  EXPECT_TRUE(FindShown("sliderRewardUnGotRedPoint")) << "the tasks are told on their own page";
  Push(msg::SCGetEnterAutoChessSliderReward{.sliderState = 3});
  EXPECT_THAT(Texts(), Contains("1/6")) << "the count stays";
  // One error closes both pages, the one on top and the one it was opened from.
  Push(msg::ErrorMessage{.code = 92341, .type = 1});
  Advance(0.5);
  EXPECT_FALSE(PageManager::Instance().IsOpen("EnterAutoChessTaskPage")) << "the event is over";
  EXPECT_FALSE(PageManager::Instance().IsOpen("EnterAutoChessPage"));
}

TEST_F(AutoChessPagesTest, TheEventsMarkIsThereAgainAfterAFightOverItsTasks) {
  Open("EnterAutoChessPage");
  Press("seeRewardsBtn");
  Advance(1);
  // Marking and restoring closes and reopens the pages from their history. The page underneath
  // must come back with its state too, which shows when the one above it is closed.
  PageManager::Instance().MarkHistory();
  PageManager::Instance().RestoreHistory();
  Advance(1);
  ASSERT_TRUE(PageManager::Instance().IsOpen("EnterAutoChessTaskPage"));
  ClosePage("EnterAutoChessTaskPage");
  Advance(0.5);
  EXPECT_TRUE(FindShown("sliderRewardUnGotRedPoint"));
  EXPECT_FALSE(FindShown("sliderRewardGotImage"));
}

TEST_F(AutoChessPagesTest, TheServersWordMarksTheShip) {
  Open("ChessChooseShipPage");
  std::vector<ChessChooseShipItem*> ships = FindShown("ChessChooseShipPage")->GetAllBelow<ChessChooseShipItem>();
  // One ship may be marked already, so at least two are needed to have another one to press.
  ASSERT_GE(ships.size(), 2u);
  server.Answer([](const msg::CSAutoChessChooseShip& asked) { return msg::SCAutoChessChooseShip{asked.shipId}; });
  const auto isMarked = [](const ChessChooseShipItem& ship) { return ship.node.FindDeep("selected")->Active(); };
  // Tries the unmarked ships in turn until one makes the page send a request, then checks that one
  // and stops. The failure after the loop is reached only if no ship did.
  for (ChessChooseShipItem* ship : ships) {
    if (isMarked(*ship)) continue;
    Press(*ship->node.GetBelow<Button>());
    Frames(3);
    if (!server.Last<msg::CSAutoChessChooseShip>()) continue;  // not the player's
    EXPECT_TRUE(isMarked(*ship));
    // Clears the first request, so that a second press on the same ship can be seen to send
    // nothing.
    server.Forget();
    Press(*ship->node.GetBelow<Button>());
    Frames(3);
    EXPECT_FALSE(server.Last<msg::CSAutoChessChooseShip>()) << "it is chosen already";
    return;
  }
  FAIL() << "none can be chosen";
}
}
