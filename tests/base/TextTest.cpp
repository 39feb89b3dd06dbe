/*
 * Exercises text handling that counts characters rather than bytes, then the parsing of whole
 * strings into numbers. Malformed UTF-8 and unreadable numbers are ordinary input here: the former
 * becomes replacement characters, the latter an empty optional.
 */
#include "base/Parse.h"
#include "base/Text.h"

#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;

TEST(Text, CountsAndCutsCharacters) {
  // Eight bytes, 1 + 3 + 4, make three characters.
  EXPECT_EQ(text::Length("a海😀"), 3u);
  EXPECT_EQ(text::Cut("a海😀b", 1, 2), "海😀");
  EXPECT_EQ(text::Cut("ab", 5), "");
  EXPECT_EQ(text::FromCharacters(text::Characters("a海😀é")), "a海😀é");
}

TEST(Text, BrokenBytesAreOneCharacterEach) {
  for (auto broken : {"\xff", "\xc0", "\xe6\xb5", "\xed\xa0\x80", "\xf5\x80", "\xf0\x80\x80\x80"}) {
    auto characters = text::Characters(broken);
    // Each broken byte yields its own U+FFFD, so the overlong four-byte form gives four of them
    // and no sequence is swallowed whole.
    EXPECT_EQ(characters, std::u32string(std::string_view(broken).size(), 0xFFFD));
  }
}

TEST(Text, TrimsWideBlanksToo) {
  EXPECT_EQ(text::Trim(" \t\u3000海\u3000 a\u3000\r\n"), "海\u3000 a");
  EXPECT_TRUE(text::IsBlank(" \u3000"));
  // The wide blank U+3000 is E3 80 80 in UTF-8. Its last two bytes alone are no blank and must
  // stay.
  EXPECT_EQ(text::Trim("\x80\x80"), "\x80\x80");
}

TEST(Text, Splits) {
  using text::Split;
  EXPECT_THAT(Split("a,,b,", ","), ElementsAre("a", "", "b", ""));
  EXPECT_THAT(Split("a,,b,", ",", text::Empty::Drop), ElementsAre("a", "b"));
  EXPECT_THAT(Split("a::b", "::"), ElementsAre("a", "b"));
  EXPECT_THAT(Split("", ","), ElementsAre(""));
  EXPECT_THAT(text::SplitAny("a;b|c", ";|"), ElementsAre("a", "b", "c"));
  // A carriage return with its line feed is one break, a lone one counts too, and a break at the
  // end opens no further line.
  EXPECT_THAT(text::Lines("a\r\n\nb\rc\n"), ElementsAre("a", "", "b", "c"));
  EXPECT_EQ(text::Replace("a\\nb\\n", "\\n", "\n"), "a\nb\n");
}

TEST(Parse, TakesWholeNumbersInRange) {
  using text::Parse;
  EXPECT_EQ(Parse<int>(" +12\t"), 12);
  EXPECT_EQ(Parse<int>("-2147483648"), INT32_MIN);
  for (auto wrong : {"", " ", "+", "+-1", "--1", "1 2", "12a", "1.0", "2147483648", "0x1"}) {
    EXPECT_EQ(Parse<int>(wrong), std::nullopt) << wrong;
  }
  EXPECT_EQ(Parse<uint8_t>("-1"), std::nullopt);
  EXPECT_EQ(Parse<float>("1.5e1"), 15.f);
  // Too small a number becomes 0, while one too large, like 1e99 below, is refused.
  EXPECT_EQ(Parse<float>("1e-99"), 0.f);
  for (auto wrong : {"1e99", "1,5", "nan", "inf", ".", "1e"}) EXPECT_EQ(Parse<float>(wrong), std::nullopt) << wrong;
  EXPECT_EQ(Parse<bool>("True"), true);
}
}
