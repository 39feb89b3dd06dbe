#pragma once
#include "features/chat/messages/ChatMsg.h"
#include "protocol/common.h"

enum class SnatchState { Snatched, SnatchedFial, NoSnatched };

// Announces a red packet of the union. Only the server writes it.
class RedPacketChatMsg : public ChatMsg {
 public:
  static constexpr std::string_view RedPacketChatMsgHead = "UnionRedPacket";

  int64_t RedPacketGuid = 0;
  int RedPacketID = 0;  // its kind, in TableUnionRedPacket
  std::string LeavedMsg;
  bool isSnacthed = false;
  msg::Ref<msg::ItemBase> SnatchedItem;  // what the player got
  ::SnatchState SnatchState = ::SnatchState::NoSnatched;

  RedPacketChatMsg() : ChatMsg(ChatMsgType::CHAT_MESSAGE_REDPACKET) {}
  void SnatchResponse(msg::Ref<msg::ItemBase> result);

  std::string ParseToNetwork() const override;
  void ParseFromNetwork(std::string_view content) override;
  std::optional<msg::ContacterChatInfo> GenerateCCI() const override {
    return Letter(msg::ChatContentType::UNIONREDPACKET);
  }
};
