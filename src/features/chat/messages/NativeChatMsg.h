#pragma once
#include "features/chat/messages/ChatMsg.h"

// A notice that no player has written: of the system, or of what happened in a group.
class NativeChatMsg : public ChatMsg {
 public:
  static constexpr std::string_view NativeParamentHead = "Parament", NativeChatMsgHead = "Native";

  int64_t Parament = 0;  // of a system notice its SystemContacterChatType
  std::string Content;

  NativeChatMsg() : ChatMsg(ChatMsgType::CHAT_MESSAGE_NATIVE) {}
  NativeChatMsg(int64_t sendTime, int64_t parament, std::string words);

  std::string ParseToNetwork() const override { return std::string(NativeChatMsgHead) + Content; }
  void ParseFromNetwork(std::string_view content) override;  // only the history has them

  // The lines of the system notices.
  std::string ParseToSystemChatFile() const;
  void ParseFromSystemChatFile(std::string_view line);
};
