/*
 * Types on the number pad and records each value it reports. The tests cover how a value is held
 * between its least and most, sums beyond 32 bits, and confirming by a press beside the pad.
 */
#include "features/player/CaptainTest.h"
#include "ui/widgets/NumberPad.h"

namespace {
using testing::ElementsAre;

struct Keypad : CaptainTest {
  std::vector<int64_t> heard;
  int confirmed = 0;

  void OpenPad(int64_t most, int64_t least = 0) {
    heard.clear();
    Open("ExplainPage");
    NumberPad::Open(*PageManager::Instance().CurrentPage(),
                    {.most = most,
                     .least = least,
                     .changed = [this](int64_t typed) { heard.push_back(typed); },
                     .confirmed = [this] { ++confirmed; }});
    Frames(3);
  }
  void Keys(std::string_view keys) {
    // The keys run from 1 to 9 and then 0: '1' is digits/0, '9' is digits/8 and '0' is digits/9.
    for (const char key : keys) Tap(fmt::format("digits/{}", key == '0' ? 9 : key - '1'));
  }
};

TEST_F(Keypad, StaysWithinItsBounds) {
  OpenPad(50);
  Keys("0700");
  // The leading 0 reports nothing, 7 stays 7, and 70 is cut to 50, as is the next one.
  EXPECT_THAT(heard, ElementsAre(7, 50, 50));
  OpenPad(5);
  Keys("7");
  EXPECT_THAT(heard, ElementsAre(5));
  OpenPad(6'000'000'000);
  Keys("55");
  for (int i = 0; i < 9; ++i) Keys("0");
  EXPECT_EQ(heard.back(), 6'000'000'000) << "amounts of money are that long";
  Tap("BtnDel");
  // Deleting takes the last digit off the limited value, not off what was typed.
  EXPECT_EQ(heard.back(), 600'000'000);
  OpenPad(9, 2);
  Press(Vec2{5, 5});
  Frames(2);
  // Nothing was typed, so the least value is reported.
  EXPECT_THAT(heard, ElementsAre(2)) << "a press beside it confirms";
  EXPECT_EQ(confirmed, 1);
  EXPECT_FALSE(FindShown("NumberPad"));
}
}
