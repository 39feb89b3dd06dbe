/*
 * Checks how tags in a text become characters, stretches of style, sprites and links. Told turns a
 * parsed text back into one string, with the full style in braces wherever a stretch begins, so
 * that a table can compare characters and styles together. Sprites and links are checked by their
 * positions, which count characters after the tags are gone.
 */
#include "engine/text/MarkedText.h"

#include <gtest/gtest.h>

#include "base/Text.h"

namespace {
// The text with each change of style: {color size b i u link}.
std::string Told(const MarkedText& text) {
  std::string told;
  size_t next = 0;
  // The loop goes one past the last character, because a tag closed at the very end starts a
  // stretch there: "<b>a</b>" would give "{b}a{}".
  for (int i = 0; i <= text.Size(); ++i) {
    // One stretch is printed for each place. If two began at the same character, next would stick
    // at the second and the rest would be missing from the result.
    if (next < text.stretches.size() && text.stretches[next].first == i) {
      const TextStyle& s = text.stretches[next++].style;
      told +=
          fmt::format("{{{}{}{}{}{}{}}}", s.color ? ToHex(*s.color) : "", s.size > 0 ? fmt::format("{}", s.size) : "",
                      s.bold ? "b" : "", s.italic ? "i" : "", s.underlined ? "u" : "",
                      s.link >= 0 ? fmt::format("@{}", text.links[static_cast<size_t>(s.link)].id) : "");
    }
    if (i < text.Size()) text::Append(told, text.characters[static_cast<size_t>(i)]);
  }
  return told;
}
}

TEST(MarkedText, ReadsTags) {
  // Tags may close in any order, and closing a colour brings back the one around it. A stray
  // closing tag vanishes, while tags that are unknown or have an unusable value stay as plain
  // text. Six-digit colours become opaque.
  const std::pair<const char*, const char*> cases[] = {
      {"plain", "{}plain"},
      {"<color=red>a</color>b", "{FF0000FF}a{}b"},
      {"<color='#877c76'>a</color>", "{877C76FF}a{}"},
      {"<color=\"#01020304\">a", "{01020304}a"},
      {"<#f19b3d>a</color>b", "{F19B3DFF}a{}b"},
      {"<COLOR=Red>a</COLOR>", "{FF0000FF}a{}"},
      {"<b>a<i>b</b>c</i>d", "{b}a{bi}b{i}c{}d"},
      {"<size=30><color=blue>a</size>b</color>", "{0000FFFF30}a{0000FFFF}b{}"},
      {"<u><link=\"id_01\">go</link></u>", "{u@id_01}go{}"},
      {"<color=red><color=blue>a</color>b</color>c", "{0000FFFF}a{FF0000FF}b{}c"},
      {"</color>a", "{}a"},
      {"a < b > c <T> <color> <color=nocolour> <size=-3> <b=1> <",
       "{}a < b > c <T> <color> <color=nocolour> <size=-3> <b=1> <"},
      {"<color=<color=red>a", "{}<color={FF0000FF}a"},
  };
  for (const auto& [raw, told] : cases) EXPECT_EQ(Told(ReadTags(raw)), told) << raw;
  EXPECT_EQ(Told(WithoutTags("<b>a")), "{}<b>a");
}

TEST(MarkedText, SpritesCountAsOneCharacter) {
  const MarkedText text = ReadTags("a<sprite=3>b<sprite=\"12\">");
  EXPECT_EQ(text.Size(), 4);
  ASSERT_EQ(text.sprites.size(), 2u);
  // The characters are a, sprite, b, sprite, so the second sprite has place 3.
  EXPECT_EQ(text.sprites[1].place, 3);
  EXPECT_EQ(text.sprites[1].number, 12);
}

TEST(MarkedText, LinksKnowTheirCharacters) {
  const MarkedText text = ReadTags("to <link=a>the</link> <link=b>sea");
  ASSERT_EQ(text.links.size(), 2u);
  EXPECT_EQ(text.links[0].first, 3);
  // The end is one past the last character: "the" covers 3 to 5. The second link is never closed
  // and so runs to the end of the text, at 10.
  EXPECT_EQ(text.links[0].end, 6);
  EXPECT_EQ(text.links[1].end, 10);
}

// No time is measured; a reader that searched the whole rest for each tag would show as a test
// that hardly ends.
TEST(MarkedText, EndlessTagsAndBrokenBytesTakeNoTime) {
  std::string nested, unfinished, broken;
  for (int i = 0; i < 100'000; ++i) {
    nested += "<b>";
    unfinished += "<color=";
    broken += '\xE6';
  }
  EXPECT_EQ(ReadTags(nested + "a").Size(), 1);
  EXPECT_EQ(ReadTags(unfinished).Size(), 700'000);
  // The byte opens a sequence of three, but none ever follows it properly, so each one becomes a
  // replacement character of its own.
  EXPECT_EQ(ReadTags(broken).characters, std::u32string(100'000, U'\xFFFD'));
}
