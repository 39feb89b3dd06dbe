#pragma once
#include "engine/widgets/Button.h"
#include "features/chat/messages/ChatMsgContainer.h"
#include "ui/lists/LoopScrollRect.h"

// What is said in the sea fight, in a strip that opens the chat.
class UFChatModule : public Component {
 public:
  void Init() { OnTabClick(ChatType::Chanel_UF_All); }
  void OnTabClick(ChatType type);
  void Clear();
  void OnFrame() override;

 private:
  void InitLoopScrollRect();
  void OpenChat();
  void OnEmojiClick();

  Ui<LoopVerticalScrollRect> LoopScroll{this, "LoopScroll"};
  Ui<Button> talkBtn{this, "talkBtn", &UFChatModule::OpenChat};
  Ui<Button> emojiBtn{this, "emojiBtn", &UFChatModule::OnEmojiClick};
  ChatType currType = ChatType::None;
  std::shared_ptr<ChannelChatMsg> channelChatMsg;
};
