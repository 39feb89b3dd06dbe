#pragma once
#include "framework/core/Singleton_Plano.h"

class RichText;
class UGUIAtlas;
struct SpriteSheet;

// The pictures of emojis. Each kind is a row of TableExpressionAtlas, and a text can only show one of them.
//   EmojiManager::Show(label, "Ahoy #1,3");                      as it was typed
//   EmojiManager::Show(label, message.Content, message.EmojiType);  codes are sprites already
class EmojiManager : public Singleton_Plano<EmojiManager> {
 public:
  void LoadEmojiBundle();                                   // all of them, so that no chat has to wait
  std::shared_ptr<UGUIAtlas> GetEmojiAtlas(int emojiType);  // for the picker; none for an unknown kind

  static void Show(RichText& label, std::string_view typed);
  static void Show(RichText& label, std::string words, int emojiType);

 private:
  struct Pictures {
    std::shared_ptr<UGUIAtlas> atlas;
    std::shared_ptr<const SpriteSheet> sprites;
  };
  Pictures PicturesOf(int emojiType);
  std::shared_ptr<const SpriteSheet> GetEmojiSpriteAsset(int emojiType);
  std::map<int, Pictures> kinds;
};
