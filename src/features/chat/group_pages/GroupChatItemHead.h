#pragma once
#include "ui/pictures/TextureKit.h"

class ChatGroup;

// The picture of a group: its master alone, or with up to three members.
class GroupChatItemHead : public Component {
 public:
  void Init(const ChatGroup& group);

 private:
  Ui<TextureKit> head1TK{this, "head1TK"};
  UiList<TextureKit> head234TK{this, "head234TK", 4};
  Ui<Node> Head234GO{this, "Head234GO"};
};
