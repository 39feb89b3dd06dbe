#pragma once
#include "engine/text/RichText.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/chat/messages/ChatMsg.h"
#include "ui/pictures/GroupSpriteKit.h"

// A line of the small chats that other pages show: who has said what, on which channel.
class MiniChatLine : public Component {
 public:
  void Show(ChatType channel, const ChatMsg& message);
  static std::string WordsOf(const ChatMsg& message);  // with a link to who has said them

 private:
  Ui<GroupSpriteKit> IdentityGSK{this, "IdentityGSK"};
  Ui<RichText> ChatText{this, "ChatText"};
};
