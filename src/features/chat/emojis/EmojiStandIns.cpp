/*
 * Makes the pictures of emojis out of glyphs and registers EmojisFor for "atlas/emojis/". A path
 * ending in "atlas" gets a UGUIAtlas and others a SpriteSheet, both with the same sprites in the
 * same order.
 */
#include "base/Text.h"
#include "engine/bundles/StandInFor.h"
#include "engine/text/SpriteSheet.h"
#include "ui/kit/Glyphs.h"
#include "ui/pictures/UGUIAtlas.h"

namespace {
// In the order of their numbers, which messages and the history hold.
constexpr std::string_view emojis = "😀😂😢😍😎😡😱🙄😴🤔😜🤗👍👎👋🙏💪❤🔥⚓🦜☠🍺🎉";

std::vector<std::shared_ptr<const Sprite>> EmojiSprites() {
  std::vector<std::shared_ptr<const Sprite>> sprites;
  for (std::string_view rest = emojis; !rest.empty();) {
    const std::string_view before = rest;
    text::TakeCharacter(rest);
    // The character just taken is what before has and rest has lost, so its length in bytes may
    // vary.
    const auto glyph = glyphs::OfWord(before.substr(0, before.size() - rest.size()), glyphs::Largest / 2);
    // Without a glyph an empty sprite still takes its place, or the numbers of those after it
    // would shift. The first is "emoji_1".
    Sprite sprite = glyph ? *glyph : Sprite();
    sprite.name = fmt::format("emoji_{}", sprites.size() + 1);
    sprites.push_back(std::make_shared<Sprite>(std::move(sprite)));
  }
  return sprites;
}

std::shared_ptr<Asset> EmojisFor(const std::string& path) {
  if (text::Lower(path).ends_with("atlas")) {
    auto atlas = std::make_shared<UGUIAtlas>();
    atlas->sprites = EmojiSprites();
    return atlas;
  }
  auto sheet = std::make_shared<SpriteSheet>();
  sheet->sprites = EmojiSprites();
  return sheet;
}

const StandInFor emojiPictures{AssetType::Other, "atlas/emojis/", &EmojisFor};
}
