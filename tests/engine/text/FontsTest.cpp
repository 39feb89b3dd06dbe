/*
 * Takes text all the way from tags to painted pixels with real fonts. The fixture's Fill reads the
 * tags, shapes the letters, lays them out and fills quads, each step using the results of those
 * before it; Ink then paints the quads and counts dark pixels. Comparing quad counts and ink shows
 * whether letters are missing, doubled or replaced by boxes. The last test uses GlyphCache alone,
 * without the fixture.
 */
#include "engine/text/Fonts.h"

#include <gtest/gtest.h>

#include "engine/drawing/Easel.h"
#include "engine/text/TextBox.h"

namespace {
struct WithFonts : testing::Test {
  Fonts fonts;
  MarkedText text;
  ShapedText shaped;
  Quads quads;

  WithFonts() { Letters::Use(&fonts); }
  // Letters was given the address of fonts. A destructor's body runs before the members are
  // destroyed, so the address is withdrawn while fonts still exists.
  ~WithFonts() override { Letters::Use(nullptr); }

  void Fill(std::string_view raw, float size) {
    text = ReadTags(raw);
    shaped = fonts.Shape(text, size);
    const TextLayout layout = LayOut(text, shaped.letters, {.size = size});
    quads.Clear();
    TextBox{text, shaped, layout, size, {0, 0, layout.width, layout.height}}.Fill({0, 0, 0}, quads);
  }
};

int Ink(const Quads& quads) {
  Easel painter;
  painter.Begin(400, 100, {255, 255, 255});
  painter.Add(quads, {{0, 100}}, {0, 0, 400, 100});
  // The ground is white, so pixels with red below 128 belong to letters; faintly covered edges are
  // not counted.
  return static_cast<int>(std::ranges::count_if(painter.Finish().pixels, [](const Color32& c) { return c.r < 128; }));
}
}

TEST_F(WithFonts, EveryVisibleCharacterHasItsQuad) {
  // Each case gives the text, its visible characters and the quads needed besides. "Sea fi"
  // expects 5: the blank has no quad, and f and i are not merged into one. The two underlined
  // letters need two more.
  for (const auto& [raw, visible, besides] : {std::tuple{"Sea fi", 5u, 0u},
                                              {"海上 冒险", 4u, 0u},
                                              {"น้ำลึก", 6u, 1u},
                                              {"\U0010FFFF\u200B", 2u, 0u},
                                              {"<u>ab</u>", 2u, 2u}}) {
    Fill(raw, 30);
    EXPECT_EQ(quads.Size(), visible + besides) << raw;
    EXPECT_GT(Ink(quads), 20) << raw;
  }
}

TEST_F(WithFonts, CharactersThatShareAPictureLeaveNoBox) {
  Fill("caf\u00e9", 30);
  const int ink = Ink(quads);
  Fill("cafe\u0301", 30);
  // An accent written as a character of its own must paint exactly what the ready-made letter
  // paints; a box for the missing picture would add ink.
  EXPECT_EQ(Ink(quads), ink);
  Fill("\u2014", 30);
  const int dash = Ink(quads);
  Fill("\u2014\u2014", 30);
  EXPECT_NEAR(Ink(quads), 2 * dash, dash / 2);
}

TEST_F(WithFonts, WidthsGrowWithTheSizeAndBoldLettersAreWider) {
  const auto width = [this](std::string_view raw, float size) {
    const MarkedText marked = ReadTags(raw);
    return LayOut(marked, fonts.Shape(marked, size).letters, {.size = size}).width;
  };
  EXPECT_NEAR(width("Adventure 海", 40), 2 * width("Adventure 海", 20), 0.01f);
  // A wide character is as wide as the letter size, so two of them at 20 take 40. A sprite
  // likewise adds 20.
  EXPECT_EQ(width("海上", 20), 40);
  EXPECT_GT(width("<b>Adventure</b>", 20), width("Adventure", 20) + 1);
  EXPECT_EQ(width("a<sprite=1>", 20), width("a", 20) + 20);
}

TEST_F(WithFonts, ALetterLooksTheSameWhereverItStands) {
  Fill("lllll", 20);
  Easel painter;
  for (const float place : {0.f, 0.5f, 0.49f, 7.5f}) {
    painter.Begin(60, 30, {255, 255, 255});
    Quads one;
    one.Add(quads[0]);
    one.Add(quads[0]);
    // The second copy stands a whole 20 pixels to the right, so both have the same fraction of a
    // pixel and must match column by column, wherever place puts them.
    for (Vertex& corner : one[1].corners) corner.position.x += 20;
    painter.Add(one, {{place, 30}}, {0, 0, 60, 30});
    const Surface& shown = painter.Finish();
    for (int x = 0; x < 20; ++x) ASSERT_EQ(shown.At(x, 15), shown.At(x + 20, 15)) << place;
  }
}

TEST_F(WithFonts, GiantLettersAreStretched) {
  Fill("<size=300>海", 20);
  EXPECT_GT(Ink(quads), 100);
}

TEST(GlyphCache, StartsAfreshWhenFullAndLeavesWhatIsShown) {
  const auto face = Face::Open("/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf", 0);
  GlyphCache cache(64);
  const auto first = cache.Find({face.get(), face->GlyphOf('M'), 200, 0, false});
  // This is a copy of the pixels, so the later comparison notices if the cache paints over a
  // surface that is still held.
  const auto ink = first.surface->pixels;
  for (char32_t c = 'A'; c <= 'Z'; ++c) cache.Find({face.get(), face->GlyphOf(c), 240, 0, false});
  EXPECT_EQ(first.surface->pixels, ink);
  // Asking for the same glyph again yields another surface, which shows that the cache really was
  // emptied in between; otherwise the check above would prove little.
  EXPECT_NE(cache.Find({face.get(), face->GlyphOf('M'), 200, 0, false}).surface, first.surface);
}
