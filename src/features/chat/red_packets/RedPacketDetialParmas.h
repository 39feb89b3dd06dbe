/*
 * Carries a red packet's message and the shares from the server's reply to the details page.
 */
#pragma once
#include "features/chat/messages/RedPacketChatMsg.h"
#include "protocol/union_buildings.h"

// OpenPage("RedPacketDetialPage", RedPacketDetialParmas{message, reply.snatchInfos});
struct RedPacketDetialParmas {
  std::shared_ptr<RedPacketChatMsg> chatMsg{};
  std::vector<msg::Ref<msg::UnionRedPacketInfo>> snatchInfos{};
};
