/*
 * Builds text messages for sending and reads those that arrive. Words typed here have their size
 * tags levelled in the constructor; those that are parsed are taken as they come, and their emojis
 * are turned into sprites by a separate call.
 */
#include "features/chat/messages/TextChatMsg.h"

#include "base/Text.h"
#include "features/chat/ExpressionInputAssembly.h"

// Nobody writes larger than the others.
static std::string InUsualSize(const std::string& words) {
  constexpr std::string_view size = "<size=";
  // Tags are found whatever their case, because the search runs on a lower-case copy; the result
  // is built from that copy too. "Hi <SIZE= 40 >x" becomes "hi <size=18>x".
  const std::string lowered = text::Lower(words);
  if (!lowered.contains(size)) return words;
  std::string out;
  std::string_view rest = lowered;
  const auto skip = [&](const char* characters) {
    // `find_first_not_of` gives `npos` when nothing else follows, so the cut is held to what is
    // left.
    rest.remove_prefix(std::min(rest.find_first_not_of(characters), rest.size()));
  };
  for (size_t at; (at = rest.find(size)) != std::string_view::npos;) {
    out.append(rest.substr(0, at)).append("<size=18");
    rest.remove_prefix(at + size.size());
    skip(" \t");
    skip("0123456789");
    skip(" \t");
  }
  return out.append(rest);
}

TextChatMsg::TextChatMsg(int64_t playerId, int64_t sendTime, const std::string& words, bool isHorn)
    : ChatMsg(ChatMsgType::CHAT_MESSAGE_TEXT, playerId, sendTime), Content(InUsualSize(words)), IsHorn(isHorn) {}

void TextChatMsg::ProcessEmojis() { Content = ExpressionInputAssembly::GetAssemblyEmojiString(Content, &EmojiType); }

void TextChatMsg::ParseFromNetwork(std::string_view content) {
  if (const auto words = AfterHead(content, TextChatMsgHead)) Content = *words;
}

std::optional<msg::ContacterChatInfo> TextChatMsg::GenerateCCI() const {
  msg::ContacterChatInfo letter = Letter(msg::ChatContentType::TEXT);
  // The common letter knows nothing of the horn, so it is added here.
  letter.isHorn = IsHorn;
  return letter;
}
