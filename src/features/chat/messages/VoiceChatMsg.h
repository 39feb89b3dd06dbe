#pragma once
#include "features/chat/messages/ChatMsg.h"

// A recording, by its id in the voice service, with the words that were understood.
class VoiceChatMsg : public ChatMsg {
 public:
  static constexpr std::string_view VoiceChatMsgHead = "Voice",
                                    VoiceIdHead = "VoiceId:", VoiceSecondsHead = "voiceSeconds:";

  std::string VoiceId, VoiceText;
  int VoiceSeconds = 0;

  VoiceChatMsg() : ChatMsg(ChatMsgType::CHAT_MESSAGE_VOICE) {}
  VoiceChatMsg(int64_t playerId, int64_t sendTime, std::string voiceId, int seconds, std::string understood);

  std::string ParseToNetwork() const override;
  void ParseFromNetwork(std::string_view content) override;
  std::optional<msg::ContacterChatInfo> GenerateCCI() const override { return Letter(msg::ChatContentType::VOICE); }
};
