/*
 * Checks that an atlas finds sprites by name, and that a number parser leaves numbers of three
 * digits blank.
 */
#include "ui/pictures/UIAltas.h"

#include "kit/Play.h"
#include "ui/texts/ArabicToCHSParser.h"

struct UIAltasTest : Play {};

TEST_F(UIAltasTest, FindsEachNameWhateverTheirOrder) {
  auto& atlas = MakeNode("atlas").Add<UIAltas>();
  const auto first = std::make_shared<const Sprite>(), second = std::make_shared<const Sprite>();
  // The names are added out of alphabetical order, so the lookup may not rely on sorted input; a
  // repeated name replaces its sprite.
  atlas.Set("ship", first);
  atlas.Set("anchor", first);
  atlas.Set("ship", second);
  EXPECT_EQ(atlas.GetSprite("ship"), second);
  EXPECT_EQ(atlas.GetSprite("anchor"), first);
  EXPECT_FALSE(atlas.GetSprite("sail"));
  DestroyNow(&atlas.node);
}

TEST(ArabicToCHSParserTest, NumbersOfThreeDigitsStayBlank) {
  for (const auto& [number, text] : {std::pair(0, "0"), {99, "99"}, {-99, "-99"}, {100, ""}, {-100, ""}})
    EXPECT_EQ(ArabicToCHSParser::ParseInt(number), text);
}
