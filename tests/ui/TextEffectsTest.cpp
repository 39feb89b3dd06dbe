/*
 * Puts a Text beside the components that rearrange, space, colour or scroll it, and checks the
 * resulting string, quads or node position. The shared fixture gives the text a 400 by 200 rect
 * and size 20, so expected positions follow from those numbers. Effects whose fields are changed
 * directly need MarkVertices before the quads are read again.
 */
#include "engine/text/RichText.h"
#include "kit/Play.h"
#include "ui/texts/RichTextLinkEventHandler.h"
#include "ui/texts/TextAutoScroll.h"
#include "ui/texts/TextEffects.h"

namespace {
struct TextEffects : Play {
  Text* text = nullptr;
  void SetUp() override {
    Node& node = MakeNode("text");
    node.Add<Rect>().SetSize({400, 200});
    text = &node.Add<Text>();
    text->SetSize(20);
  }
  // Opposite corners 0 and 2 are averaged, so the result is the centre whatever the glyph's size.
  static Vec2 Middle(const Quad& quad) { return (quad.corners[0].position + quad.corners[2].position) / 2; }
};
}

TEST_F(TextEffects, PutCharactersUnderEachOther) {
  auto& effect = text->node.Add<VerticalTextVariety>();
  effect.lineCount = 2;
  effect.SetText("ab c");
  EXPECT_EQ(text->GetText(), "ab\n c");
  const Quads& quads = text->Shown();
  ASSERT_EQ(quads.Size(), 3u);
  // The rect reaches from -200 to 200 and from -100 to 100. The first column is centred half a
  // character from the top right corner, at (190, 90); b stands 20 lower and the next column 20
  // further left. Break and space have no quads, which leaves three.
  EXPECT_EQ(Middle(quads[0]), Vec2(190, 90));
  EXPECT_EQ(Middle(quads[1]), Vec2(190, 70));
  EXPECT_EQ(Middle(quads[2]), Vec2(170, 90));
}

TEST_F(TextEffects, SpreadTheCharactersOfALine) {
  text->SetText("a b");
  // A copy is kept because the effect changes what Shown gives afterwards.
  const Quads before = text->Shown();
  auto& effect = text->node.Add<TextSpacing>();
  effect.textSpacing = 10;
  effect.MarkVertices();
  // Quad 1 is b, the third character, since the space has no quad. Two gaps of 10 lie before it,
  // hence 20; centring then takes half of those 20 from every character, which puts a at -10.
  EXPECT_NEAR(Middle(text->Shown()[1]).x - Middle(before[1]).x, 20, 1e-3);
  effect.alignment = TextSpacing::Alignment::center;
  effect.MarkVertices();
  EXPECT_NEAR(Middle(text->Shown()[0]).x - Middle(before[0]).x, -10, 1e-3);
}

TEST_F(TextEffects, ColourFromTopToBottom) {
  text->SetText("a");
  text->node.Add<Gradient>().SetColor({200, 0, 0, 255}, {0, 100, 0, 255});
  const Quad& quad = text->Shown()[0];
  EXPECT_EQ(quad.corners[0].color.r, 200);
  EXPECT_EQ(quad.corners[2].color.g, 100);
}

TEST_F(TextEffects, ScrollWhatIsTooLong) {
  text->SetText("short");
  text->SetWrap(false);
  Node& box = MakeNode("box");
  text->node.SetParent(&box);
  text->node.SetName("target");
  auto& scroll = box.Add<TextAutoScroll>();
  Frames(3);
  EXPECT_EQ(text->node.LocalPosition().x, 0);
  text->Rect().SetSize({10, 20});
  text->SetText("a text that is far too long for its box");
  const float distance = text->PreferredWidth() - 10;
  // Enabling restarts the scroll half the excess width to the right. The second round shows that a
  // restart does not add to the earlier shift.
  for (int i = 0; i < 2; ++i) {
    scroll.SetEnabled(false);
    scroll.SetEnabled(true);
    EXPECT_NEAR(text->node.LocalPosition().x, distance / 2, 1e-2);
  }
  Advance(1);
  EXPECT_LT(text->node.LocalPosition().x, distance / 2 - 30);
}

TEST_F(TextEffects, TellWhichLinkWasPressed) {
  Node& node = MakeNode("chat");
  auto& text = node.Add<RichText>();
  text.SetText("see <link=\"item 7\">the sword</link>");
  std::string pressed;
  node.Add<RichTextLinkEventHandler>().onLinkClick.Add(
      [&](std::string id, std::string shown, int index) { pressed = fmt::format("{} {} {}", id, shown, index); });
  text.PressLink(0);
  EXPECT_EQ(pressed, "item 7 the sword 0");
}
