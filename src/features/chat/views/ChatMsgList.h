#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/chat/messages/ChatMsgContainer.h"
#include "ui/lists/LoopScrollRect.h"

// The messages of one conversation. It follows new ones while the newest is in view; otherwise it leaves the reader in
// peace, and only tells how many there are.
class ChatMsgList : public Component {
 public:
  void Show(ChatType type, std::shared_ptr<ChatMsgContainer> messages);  // none: nothing was said
  void ShowNewest();
  void OnFrame() override;

 private:
  bool IsAtNewest();
  void AddNext();
  void ShowUnread(int count);
  std::string GetPrefabNameById(int index) const;
  std::vector<Any> GetParasById(int index) const;
  bool IsShowChatTime(int index) const;

  Ui<LoopVerticalScrollRect> LoopScroll{this, "LoopScroll"};
  Ui<Button> UnReadMessageBtn{this, "UnReadMessageBtn", &ChatMsgList::ShowNewest};
  Ui<Text> UnReadMessageText{this, "UnReadMessageText"};
  Ui<Node> noNotices{this, "noNotices"}, helpIsElsewhere{this, "helpIsElsewhere"};

  ChatType chatType = ChatType::None;
  std::shared_ptr<ChatMsgContainer> conversation;
  int unread = -1;
};
