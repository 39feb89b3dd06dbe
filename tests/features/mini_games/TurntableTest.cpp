/*
 * Spins the wheel of twelve prizes against replies laid out by the test and checks where the
 * pointer rests, which cell is lit and when the winnings open. The mask lies over the page while
 * the wheel turns and must be gone once ActivityGetPage is there. Coupons are set before the page
 * opens, and each win has to be closed before the next spin.
 */
#include "features/mini_games/MiniGameTest.h"
#include "features/mini_games/turntable/TurnTableWheel.h"
#include "protocol/shop.h"

namespace {
struct Turntable : MiniGameTest {
  void OpenWheel(int coupons = 9) {
    GivenCount(214031, coupons);
    Open("ActivityTurnPage");
    Advance(0.5);
  }
  // Fills all twelve cells and then the rewards in the order given. The amount of each prize
  // equals its position, and the list is captured by value because the answer outlives this call.
  void GivenPrizeAt(std::vector<int> positions) {
    server.Answer([positions](const msg::CSPlayerTurnTable&) {
      msg::SCPlayerTurnTable reply{.score = 80, .turnTableItem = {}};
      for (int position = 1; position <= 12; ++position)
        reply.turnTableItem.push_back(msg::TurnTableItem{.shop = sample::Item(211001, position), .position = position});
      for (const int position : positions)
        reply.reward.push_back(msg::TurnTableItem{.shop = sample::Item(211001, position), .position = position});
      return reply;
    });
  }
  // Turns the node's angle round to run the other way, within 0 to 360: 330 becomes 30, and 0
  // becomes 360 and then 0 again.
  static float PointerAngle() { return std::fmod(360 - FindShown("dirObj")->LocalEuler().z, 360.f); }
  static int LitPosition() {
    for (const ItemTurnCell* cell : FindAll<ItemTurnCell>())
      if (cell->IsOn()) return cell->Position;
    // Positions start at 1, so 0 can stand for no lit cell.
    return 0;
  }
  bool IsWon() {
    return Until([] { return PageManager::Instance().IsOpen("ActivityGetPage"); }, 15);
  }
  void CloseWon() {
    PageManager::Instance().ClosePage("ActivityGetPage");
    Advance(0.6);
  }
};

TEST_F(Turntable, StopsOnThePrizeThatTheServerDrew) {
  OpenWheel();
  float before = 0;
  for (const int position : {12, 1, 5}) {
    // Two prizes are won, but the wheel has to stop at the first; position 3 is there to tempt it.
    GivenPrizeAt({position, 3});
    Tap("btn1");
    KeepPicture("turntable");
    EXPECT_TRUE(FindShown("ActivityTurnPage/mask"));
    // The remainder brings the difference into -180 to 180, so a pointer at 350 after a stop at 0
    // counts as 10 away, not 350.
    EXPECT_LT(std::abs(std::remainder(PointerAngle() - before, 360.f)), 80) << "it goes on from where it lay";
    ASSERT_TRUE(IsWon()) << position;
    EXPECT_EQ(LitPosition(), position);
    // Twelve cells share the circle at 30 degrees each, starting from 0: position 5 lies at 120
    // and position 12 at 330.
    before = 30.f * static_cast<float>(position - 1);
    EXPECT_NEAR(std::remainder(PointerAngle() - before, 360.f), 0, 0.1);
    EXPECT_FALSE(FindShown("ActivityTurnPage/mask"));
    CloseWon();
  }
}

TEST_F(Turntable, ShowsWhatWasWonWhereTheWheelCannotStop) {
  OpenWheel();
  // Neither an empty list nor position 77 names a cell of the wheel, so the winnings must open at
  // once and the mask must not stay behind.
  for (const auto& positions : {std::vector<int>{}, {77}}) {
    GivenPrizeAt(positions);
    Tap("btn1");
    EXPECT_TRUE(PageManager::Instance().IsOpen("ActivityGetPage"));
    EXPECT_FALSE(FindShown("ActivityTurnPage/mask"));
    CloseWon();
  }
  // A page that comes in between stops the pointer.
  GivenPrizeAt({6});
  Tap("btn1");
  Open("ExplainPage");
  PageManager::Instance().ClosePage("ExplainPage");
  Frames(3);
  EXPECT_TRUE(PageManager::Instance().IsOpen("ActivityGetPage"));
  EXPECT_FALSE(FindShown("ActivityTurnPage/mask"));
  CloseWon();

  Tap("skipToggle");
  Tap("btn1");
  EXPECT_TRUE(PageManager::Instance().IsOpen("ActivityGetPage")) << "without spinning";
}

TEST_F(Turntable, OffersTheMissingCouponsAndGoesOn) {
  // Five spins with two coupons leave three to buy. Once that is confirmed the spin goes out by
  // itself, with no second tap on btn5.
  OpenWheel(2);
  Tap("btn5");
  EXPECT_FALSE(server.Last<msg::CSPlayerTurnTable>());
  Tap("BtnOK");
  Advance(0.5);
  ASSERT_TRUE(server.Last<msg::CSBuyItem>());
  EXPECT_EQ(server.Last<msg::CSBuyItem>()->quantity, 3);
  ASSERT_TRUE(server.Last<msg::CSPlayerTurnTable>());
  EXPECT_EQ(server.Last<msg::CSPlayerTurnTable>()->type, 2);
  ASSERT_TRUE(IsWon());
  CloseWon();
  Tap("getRewardBtn");
  EXPECT_TRUE(server.Last<msg::CSExchangeScore>()) << "the bar of luck is full";
}
}
