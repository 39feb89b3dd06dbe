#pragma once
#include "ui/pictures/TextureKit.h"

class ChatGroup;

// The picture of a group: its master alone, or with up to three members.
class GroupChatItemHead : public Component {
 public:
  void Init(const ChatGroup& group);

 private:
  Ui<TextureKit> head1TK{this, "head1TK"};
  UiList<TextureKit> upperHeads{this, "upperHeads", 2}, lowerHeads{this, "lowerHeads", 2};
  Ui<Node> Head234GO{this, "Head234GO"};
};
