/*
 * Checks where lines are broken and how they are measured, using PlainLetters so that no font is
 * involved. At size 20 its letters are 10 wide, its wide characters 20, and a line is 24 high; the
 * expected numbers follow from that. Lines lays a text out, and Broken gives the characters of
 * each line as strings. The last test tries random texts against rules that hold for any width.
 */
#include "engine/text/TextLayout.h"

#include <gmock/gmock.h>

#include "base/Text.h"
#include "engine/text/Letters.h"

using testing::ElementsAre;

namespace {
TextLayout Lines(const MarkedText& text, float width) {
  return LayOut(text, PlainLetters().Shape(text, 20).letters, {.size = 20, .width = width});
}

std::vector<std::string> Broken(std::string_view raw, float width) {
  const MarkedText text = ReadTags(raw);
  std::vector<std::string> lines;
  for (const auto& line : Lines(text, width).lines) {
    lines.push_back(text::FromCharacters(text.characters.substr(line.first, line.end - line.first)));
  }
  return lines;
}
}

TEST(TextLayout, BreaksAtBlanksAndBetweenWideCharacters) {
  // "one two " with its blank is exactly 80 wide. The blank stays at the end of the line it
  // follows, so no character is lost.
  EXPECT_THAT(Broken("one two three", 80), ElementsAre("one two ", "three"));
  EXPECT_THAT(Broken("one\n\ntwo", 1000), ElementsAre("one", "", "two"));
  EXPECT_THAT(Broken("海上冒险开始", 60), ElementsAre("海上冒", "险开始"));
  // "获得" takes 40 and "100" would make it 70, so the number moves on undivided. With "金" it takes
  // 50, and "币" would exceed 60.
  EXPECT_THAT(Broken("获得100金币", 60), ElementsAre("获得", "100金", "币"));
  EXPECT_THAT(Broken("unbreakable", 50), ElementsAre("unbre", "akabl", "e"));
  EXPECT_THAT(Broken("a unbreakable", 50), ElementsAre("a ", "unbre", "akabl", "e"));
  // A line takes at least one character even if there is no room, or the layout could never
  // advance.
  EXPECT_THAT(Broken("ab", 0), ElementsAre("a", "b"));
  EXPECT_THAT(Broken("", 50), ElementsAre(""));
}

TEST(TextLayout, PunctuationStaysWithItsWord) {
  // Four characters would fill 80 exactly, but the comma may not begin a line, so "险" goes down
  // with it. In the next case the opening bracket may not end one.
  EXPECT_THAT(Broken("海上冒险，开始", 80), ElementsAre("海上冒", "险，开始"));
  EXPECT_THAT(Broken("去（海上）", 40), ElementsAre("去", "（海", "上）"));
}

TEST(TextLayout, ThaiVowelsAndTonesStayWithTheirLetter) {
  for (const std::string& line : Broken("ที่นี่น้ำลึก", 20)) {
    EXPECT_FALSE(line.starts_with("ี") || line.starts_with("่") || line.starts_with("้") || line.starts_with("ึ")) << line;
  }
}

TEST(TextLayout, MeasuresItsLinesAndTakesTheLargestLettersOfEach) {
  const MarkedText text = ReadTags("ab <size=40>海</size>\nc ");
  const TextLayout layout = Lines(text, 1000);
  EXPECT_EQ(layout.width, 70);
  EXPECT_EQ(layout.height, 48 + 24);
  // The line break is character 4 and belongs to neither line, so the second begins at 5.
  EXPECT_EQ(layout.lines[1].first, 5);
  EXPECT_EQ(layout.lines[1].width, 20);
  EXPECT_EQ(Lines(text, layout.width).lines.size(), 2u) << "a box of the preferred width holds the text";
}

TEST(TextLayout, WrappingForgetsTheBlanksAtTheEndOfALine) {
  const TextLayout layout = Lines(ReadTags("one   two"), 50);
  // "one" with its three blanks would be 60, more than the box; blanks where a line wraps are left
  // out of its width.
  EXPECT_EQ(layout.lines[0].width, 30);
  EXPECT_EQ(layout.lines[1].width, 30);
}

TEST(TextLayout, AnyTextInAnyWidthIsCutIntoLinesWithoutALoss) {
  const std::u32string marks = U"\u0e49\u0e33\u0301", alphabet = U"ab  \n海上，（\u0e19\ufffc" + marks;
  std::mt19937 random(7);
  for (int round = 0; round < 2000; ++round) {
    MarkedText text = WithoutTags("");
    for (size_t i = random() % 30; i > 0; --i) text.characters += alphabet[random() % alphabet.size()];
    const float width = static_cast<float>(random() % 100);
    int next = 0;
    for (const auto& line : Lines(text, width).lines) {
      const auto shown = text.characters.substr(line.first, line.end - line.first);
      ASSERT_EQ(line.first, next) << text::FromCharacters(text.characters) << " in " << width;
      // The next line must begin where this one ended, or one further if a line break stands
      // there. A gap or an overlap fails the check above in the next round.
      next = line.end + (line.end < text.Size() && text.characters[static_cast<size_t>(line.end)] == '\n');
      const auto blanks = std::ranges::count_if(shown, [](char32_t c) { return text::IsBlank(c); });
      // A line with a single visible character cannot be made shorter, and marks must stay with
      // their letter, so such lines may be too wide. For the others, 20 is allowed for each blank.
      const bool canBeCut = std::ssize(shown) > blanks + 1 && shown.find_first_of(marks) == shown.npos;
      if (canBeCut) ASSERT_LE(line.width, width + 20.f * static_cast<float>(blanks)) << text::FromCharacters(shown);
    }
    ASSERT_EQ(next, text.Size());
  }
}
