#pragma once
#include "features/chat/ExpressionInputLink.h"

// Emojis are typed as codes ("#1,3" is the third of the first kind) and links as names in brackets. Links become tags
// when a message is sent, emojis when it is shown:
//   input = ExpressionInputAssembly::AddLink(input->GetText(), link);
//   send(ExpressionInputAssembly::GetAssemblyItemString(input->GetText()));
class ExpressionInputAssembly {
 public:
  static std::string AddEmoji(const std::string& preText, int emojiType, int emojiId);
  static std::string AddLink(const std::string& preText, const ExpressionInputLink& link);

  static std::string GetAssemblyItemString(std::string_view preText);
  // All emojis of a text are of the first one's kind, which `emojiType` tells; -1: there was none.
  static std::string GetAssemblyEmojiString(std::string_view preText, int* emojiType = nullptr);
  static std::string GetAssemblyString(std::string_view preText);  // both, with the kind in front

  static void Clear();  // the links that wait
};
