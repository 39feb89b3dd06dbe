/*
 * Checks the Text component on a node: the room it asks for, and what it shows once its rectangle,
 * wrapping, alignment, best fit or overflow is changed. Make builds a text of size 20 in a
 * rectangle of a given size, and the tests then change one property at a time. Where things stand
 * is read from the quads that Fill produces, measured from the middle of the rectangle.
 */
#include "engine/text/Text.h"

#include "kit/Play.h"

namespace {
struct TextTest : Play {
  Text& Make(std::string value, float width = 200, float height = 100) {
    Text& text = MakeNode("text").Add<Text>();
    text.Rect().SetSize({width, height});
    text.SetSize(20);
    text.SetText(std::move(value));
    return text;
  }
};
}

TEST_F(TextTest, PrefersTheRoomThatItNeeds) {
  Text& text = Make("<b>one</b> two three", 80);
  // Thirteen characters of 10, tags not counted; the rectangle's width of 80 matters only for the
  // height, where two lines of 24 are needed.
  EXPECT_EQ(text.PreferredWidth(), 130);
  EXPECT_EQ(text.PreferredHeight(), 48);
  EXPECT_EQ(text.Lines()[1].first, 8);
  EXPECT_EQ(text.GetText(), "<b>one</b> two three");

  text.Rect().SetSize({130, 10});
  EXPECT_EQ(text.PreferredHeight(), 24) << "it follows its rectangle";
  text.SetWrap(false);
  text.Rect().SetSize({10, 10});
  EXPECT_EQ(text.Lines().size(), 1u);
}

TEST_F(TextTest, ShowsTagsThatItShallNotRead) {
  Text& text = Make("<b>a</b>");
  EXPECT_EQ(text.Characters(), U"a");
  text.SetTags(false);
  EXPECT_EQ(text.Characters(), U"<b>a</b>");
}

TEST_F(TextTest, BestFitMakesLettersSmaller) {
  Text& text = Make("海上冒险开始", 60, 24);
  text.SetBestFit(true);
  EXPECT_EQ(text.Lines().size(), 1u);
  // The preferred height still belongs to size 20, where six characters of 20 need two lines in a
  // width of 60. Only the shown letters shrink.
  EXPECT_EQ(text.PreferredHeight(), 48) << "as if it were not";
  Quads quads;
  text.Fill(quads);
  // The sixth and last character must end within the right edge, half of 60 from the middle.
  EXPECT_LE(quads[5].corners[1].position.x, 30);
}

TEST_F(TextTest, StandsWhereItsAlignmentSays) {
  Text& text = Make("海", 100, 100);
  const auto place = [&] {
    Quads quads;
    text.Fill(quads);
    return quads[0].corners[3].position;
  };
  const Vec2 upperLeft = place();
  EXPECT_EQ(upperLeft.x, -50);
  text.SetAlignment(Alignment::MiddleCenter);
  EXPECT_EQ(place().x, -10);
  EXPECT_EQ(upperLeft.y - place().y, 38);
  text.SetAlignment(Alignment::LowerRight);
  EXPECT_EQ(place().x, 30);
  EXPECT_EQ(upperLeft.y - place().y, 76);
}

TEST_F(TextTest, HidesLinesBelowItsRectangleUnlessTheyMayShow) {
  Text& text = Make("a\nb\nc", 100, 50);
  const auto shown = [&] {
    Quads quads;
    text.Fill(quads);
    return quads.Size();
  };
  // Two lines take 48 of the 50; the third would end at 72 and is left out.
  EXPECT_EQ(shown(), 2u);
  text.SetOverflow(true);
  EXPECT_EQ(shown(), 3u);
  text.SetOverflow(false);
  text.Rect().SetSize({100, 1});
  EXPECT_EQ(shown(), 1u) << "something is better than nothing";
}

TEST_F(TextTest, ManyCharactersStallNothing) {
  std::string much;
  for (int i = 0; i < 100'000; ++i) much += i % 7 ? "海" : "a ";
  Text& text = Make(much, 300);
  EXPECT_GT(text.PreferredHeight(), 1000);
  // A height of 100 has room for four lines, so Shown must hold just those few characters and not
  // the whole text.
  EXPECT_LT(text.Shown().Size(), 100u);
}
