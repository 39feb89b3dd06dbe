#pragma once
#include "base/Log.h"

// The codes by which emojis and links travel in texts.
struct ExpressionInputAssembly {
  static std::string GetAssemblyEmojiString(const std::string& text, int* emojiType = nullptr) {
    NOT_BUILT("pictures for emoji codes");
    if (emojiType) *emojiType = 0;
    return text;
  }
};
