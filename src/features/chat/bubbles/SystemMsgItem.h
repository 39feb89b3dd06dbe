#pragma once
#include "engine/text/RichText.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/chat/messages/ChatMsg.h"
#include "ui/pictures/GroupSpriteKit.h"

// A notice in a channel or a group, or one of the system's in a conversation of their own.
class SystemMsgItem : public Component {
 public:
  void ScrollCellContent(std::vector<Any> parameters);  // as those of SelfChatMsgItem

 private:
  Ui<Text> ChatTimeText{this, "ChatTimeText"};
  Ui<GroupSpriteKit> IdentityGSK{this, "IdentityGSK"};
  Ui<RichText> ChatText{this, "ChatText"};
  Setting<float> widest{this, "widest", 350.f};
};
