/*
 * Checks that a link in a RichText is found under a point and that pressing it tells the listeners
 * of onLink. The second test puts the text on a button and sends real presses, to see which of the
 * two hears them.
 */
#include "engine/text/RichText.h"

#include "kit/Play.h"

#include "engine/layout/Canvas.h"
#include "engine/widgets/Button.h"

struct RichTextTest : Play {};

TEST_F(RichTextTest, KnowsTheLinkUnderAPoint) {
  RichText& text = MakeNode("text").Add<RichText>();
  text.Rect().SetSize({200, 100});
  text.SetSize(20);
  text.SetText("to <link=\"id_01\">the <b>sea</b></link>!");
  // This is the upper left corner of the 200 by 100 box. With letters 10 wide, "to " ends at 30
  // and "the sea" at 100, so 35 and 95 hit the link and 105 hits the "!". The point 40 down lies
  // below the only line.
  const Vec2 corner = text.node.Position().XY() + Vec2{-100, 50};
  EXPECT_EQ(text.LinkAt(corner + Vec2{5, -10}, nullptr), -1);
  EXPECT_EQ(text.LinkAt(corner + Vec2{35, -10}, nullptr), 0);
  EXPECT_EQ(text.LinkAt(corner + Vec2{95, -10}, nullptr), 0);
  EXPECT_EQ(text.LinkAt(corner + Vec2{105, -10}, nullptr), -1);
  EXPECT_EQ(text.LinkAt(corner + Vec2{35, -40}, nullptr), -1);

  std::string heard;
  text.onLink.Add(
      [&](std::string id, std::string shown, int index) { heard = fmt::format("{}/{}/{}", id, shown, index); });
  text.PressLink(0);
  // There is no second link, so this must call nobody; otherwise heard would be overwritten.
  text.PressLink(1);
  EXPECT_EQ(heard, "id_01/the sea/0");
}

TEST_F(RichTextTest, AClickOnALinkIsHeardAndAnyOtherGoesThrough) {
  Node& canvas = MakeNode("canvas");
  canvas.Add<Canvas>();
  Node& node = MakeNode("button", &canvas);
  Button::Blank(node);
  Button& button = node.Add<Button>();
  RichText& text = MakeNode("text", &node).Add<RichText>();
  text.Rect().Stretch();
  text.SetSize(20);
  std::string heard;
  text.onLink.Add([&](std::string id) { heard += id; });
  button.onClick.Add([&] { heard += "."; });

  const Vec2 corner = CenterOf(node) + Vec2{-90, 24};
  text.SetText("no link");
  Press(corner + Vec2{5, -10});
  text.SetText("<link=a>here</link> not here");
  Press(corner + Vec2{5, -10});
  Press(corner + Vec2{100, -10});
  // The first dot comes from the text without links, "a" from the link, whose press adds no dot,
  // and the last dot from the words behind the link.
  EXPECT_EQ(heard, ".a.");
}
