/*
 * Plays the card page by pressing its cards and reading back what they show and which requests
 * reached the test server. An attempt consists of two cards: a matching pair opens GetPage and
 * stays up, a differing pair is turned back after a while. Every test starts from a newly opened
 * page, and a turned card is given time to flip before anything is read.
 */
#include "features/mini_games/lucky_cards/LuckyCardItem.h"
#include "features/mini_games/MiniGameTest.h"

namespace {
struct LuckyPairs : MiniGameTest {
  void SetUp() override {
    MiniGameTest::SetUp();
    Reopen();
  }
  // Closing first lets this serve both as set-up and as a return to the page in the midst of an
  // attempt.
  void Reopen() {
    PageManager::Instance().ClosePage("LuckyCardPage");
    Open("LuckyCardPage");
    Advance(0.5);
  }
  // Counts from zero among the children, the same number that the tests expect in the request. The
  // list has to be on show, as the result of the search is used unchecked.
  static const Node& Card(int index) { return *FindShown("listCardItems")->Children()[static_cast<size_t>(index)]; }
  static bool IsUp(int index) { return Card(index).FindDeep("front")->Active(); }
  void Turn(int index) {
    Press(Card(index));
    Advance(0.6);
  }
};

TEST_F(LuckyPairs, PayForTwoThatAreAlike) {
  Turn(0);
  EXPECT_TRUE(IsUp(0));
  Reopen();
  EXPECT_TRUE(IsUp(0)) << "the attempt goes on";
  Turn(7);
  KeepPicture("lucky_pairs");
  Advance(1.2);
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  PageManager::Instance().ClosePage("GetPage");
  Advance(1);
  EXPECT_TRUE(IsUp(0) && IsUp(7));
  EXPECT_EQ(server.Last<msg::CSTurnLuckyCard>()->index, 7);
  // The paid pair has ended its attempt, so a further card must reach the server again: the last
  // index goes from 7 to 3.
  Turn(3);
  EXPECT_EQ(server.Last<msg::CSTurnLuckyCard>()->index, 3);
}

TEST_F(LuckyPairs, TurnBackWhatDiffers) {
  Turn(0);
  Turn(1);
  EXPECT_TRUE(IsUp(0) && IsUp(1));
  // A bare press lets no time pass, so the two differing cards still lie open and no request for
  // card 2 may go out.
  Press(Card(2));
  EXPECT_EQ(server.Last<msg::CSTurnLuckyCard>()->index, 1) << "the result comes first";
  Advance(2.5);
  EXPECT_FALSE(IsUp(0) || IsUp(1));
  EXPECT_FALSE(PageManager::Instance().IsOpen("GetPage"));
  Turn(2);
  EXPECT_TRUE(IsUp(2));
}

TEST_F(LuckyPairs, ForgetATurnThatWasRefused) {
  server.Answer([](const msg::CSTurnLuckyCard&) -> msg::SCTurnLuckyCard { throw Refusal{"Not now."}; });
  Turn(0);
  const auto card = [](msg::LuckyCardState state) {
    return msg::LuckyCardInfo{.cardState = state, .rewards = {sample::Money(msg::ItemBaseType::COIN2, 5)}};
  };
  using enum msg::LuckyCardState;
  // The reply lists cards by position, and only the second is TURNED. Had the page counted the
  // refused card 0 as the first of a pair, card 1 would end an attempt here.
  server.Answer(
      [&](const msg::CSTurnLuckyCard&) { return msg::SCTurnLuckyCard{{msg::LuckyCardInfo(), card(TURNED)}, {}, {}}; });
  Turn(1);
  Advance(3);
  EXPECT_TRUE(IsUp(1)) << "it is the first of its attempt";
}

TEST_F(LuckyPairs, NeedLuckyCards) {
  GivenCount(214032, 0);
  Turn(0);
  EXPECT_FALSE(server.Last<msg::CSTurnLuckyCard>());
}

TEST_F(LuckyPairs, AreDealtAnewForDiamonds) {
  Turn(0);
  Tap("refreshBtn");
  Tap("BtnOK");
  Advance(1);
  EXPECT_TRUE(server.Last<msg::CSRefreshLuckyCard>());
  EXPECT_FALSE(IsUp(0));
  // Pressed by its place on the screen, since the cards are on the move. The last index staying 0
  // shows that nothing was sent; five seconds later card 1 can be turned.
  Press(CenterOf(Card(1)));  // whichever glides there
  Advance(0.6);
  EXPECT_EQ(server.Last<msg::CSTurnLuckyCard>()->index, 0) << "while the cards are shuffled";
  Advance(5);
  Turn(1);
  EXPECT_EQ(server.Last<msg::CSTurnLuckyCard>()->index, 1);
}

TEST_F(LuckyPairs, CloseWithTheEvent) {
  Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::LuckyCard, "0"}}});
  Frames(2);
  EXPECT_FALSE(PageManager::Instance().IsOpen("LuckyCardPage"));
}
}
