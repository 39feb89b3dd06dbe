#pragma once
#include "engine/text/RichText.h"
#include "features/chat/messages/ChatMsgContainer.h"
#include "ui/pictures/GroupSpriteKit.h"

// A line of the sea fight's chat: the badge of the sender's camp, and who said what.
class UFChannelChatItem : public Component {
 public:
  void Init(const ChatMsgRef& message, ChatType channel);

 private:
  Ui<GroupSpriteKit> chatSource{this, "chatSource"};
  Ui<RichText> content{this, "content"};
};
