#pragma once
#include "features/chat/messages/ChatMsg.h"

// What these two say is between the server and the pages that would fill them; their bodies are not read.
class NewRedPacketChatMsg : public ChatMsg {
 public:
  static constexpr std::string_view NewRedPacketChatMsgHead = "NewRedPacket";
  NewRedPacketChatMsg() : ChatMsg(ChatMsgType::CHAT_MESSAGE_NEW_REDPACKET) {}
};

class ServerChallengeChatMsg : public ChatMsg {
 public:
  static constexpr std::string_view ServerChallengeChatMsgHead = "ServerChallenge";
  ServerChallengeChatMsg() : ChatMsg(ChatMsgType::CHAT_MESSAGE_SERVER_CHALLENGE) {}
};
