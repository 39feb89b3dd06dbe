#pragma once
#include "features/chat/messages/ChatMsg.h"

// Words, with emojis and links.
class TextChatMsg : public ChatMsg {
 public:
  static constexpr std::string_view TextChatMsgHead = "Text";

  std::string Content;
  bool IsHorn = false;  // a paid broadcast
  int EmojiType = 0;    // whose sprites the emojis are; -1: there are none

  TextChatMsg() : ChatMsg(ChatMsgType::CHAT_MESSAGE_TEXT) {}
  TextChatMsg(int64_t playerId, int64_t sendTime, const std::string& words, bool isHorn);  // to be sent

  void ProcessEmojis();  // codes become sprites

  std::string ParseToNetwork() const override { return std::string(TextChatMsgHead) + Content; }
  void ParseFromNetwork(std::string_view content) override;
  std::optional<msg::ContacterChatInfo> GenerateCCI() const override;
};
