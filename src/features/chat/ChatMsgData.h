#pragma once
#include "base/Log.h"
#include "features/chat/ChannelChatPageParam.h"

// The player's chats.
struct ChatMsgData {
  // Of the player, now, and with no horn.
  static void SendText(ChatType /*channel*/, const std::string& /*text*/) { NOT_BUILT("sending chat"); }
  static void SendVoice(ChatType /*channel*/, const std::string& /*fileId*/, int /*seconds*/,
                        const std::string& /*understood*/) {
    NOT_BUILT("sending voice messages");
  }
};
