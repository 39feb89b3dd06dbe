/*
 * Finds the atlas and the sprite sheet of an emoji type and keeps them in one map, so that later
 * calls share them. Both forms of Show end in the same place, where the label gets its sheet first
 * and its words after.
 */
#include "features/chat/emojis/EmojiManager.h"

#include "engine/text/RichText.h"
#include "features/chat/ExpressionInputAssembly.h"
#include "tables/TableExpressionAtlas.h"
#include "ui/pictures/UGUIAtlas.h"

void EmojiManager::LoadEmojiBundle() {
  for (const TableExpressionAtlas* kind : tableExpressionAtlasDao) PicturesOf(kind->AtlasId);
}

EmojiManager::Pictures EmojiManager::PicturesOf(int emojiType) {
  const auto* row = tableExpressionAtlasDao.GetById(emojiType);
  if (!row) return {};
  // An unknown type has returned by now, so it leaves no entry in the map. A picture that was not
  // found stays null and is looked for again at the next call.
  Pictures& known = kinds[emojiType];
  if (!known.atlas) known.atlas = FindAsset<UGUIAtlas>(fmt::format("Atlas/{}", row->AtlasName));
  if (!known.sprites) known.sprites = FindAsset<SpriteSheet>(fmt::format("Atlas/{}", row->SpriteAsset));
  return known;
}

std::shared_ptr<const SpriteSheet> EmojiManager::GetEmojiSpriteAsset(int emojiType) {
  return PicturesOf(emojiType).sprites;
}
std::shared_ptr<UGUIAtlas> EmojiManager::GetEmojiAtlas(int emojiType) { return PicturesOf(emojiType).atlas; }

void EmojiManager::Show(RichText& label, std::string_view typed) {
  int emojiType = -1;
  // This has to finish before the next call, as it reports the type through the pointer.
  std::string words = ExpressionInputAssembly::GetAssemblyEmojiString(typed, &emojiType);
  Show(label, std::move(words), emojiType);
}

void EmojiManager::Show(RichText& label, std::string words, int emojiType) {
  label.SetSpriteAsset(Instance().GetEmojiSpriteAsset(emojiType));
  label.SetText(std::move(words));
}
