#pragma once
#include "engine/text/RichText.h"
#include "engine/widgets/InputField.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/friends/tabs/FriendTabBase.h"

// One conversation. For now it shows the words of chats with contacts.
class ContactChatTab : public FriendTabBase {
 public:
  using FriendTabBase::Init;
  void Init(ChatType type, int serverId, int64_t id, const std::string& name = "");
  void SetBlank(bool blanked, ChatType type);

  void RegistHandler() override;
  void Refresh() override;

 private:
  void OnSendTextMsgBtnClick();

  Ui<Text> ChatingContacterText{this, "ChatingContacterText"};
  Ui<RichText> words{this, "words"};
  Ui<Node> ChatBottom{this, "ChatBottom"}, BlankTipObjectContacter{this, "BlankTipObjectContacter"};
  Ui<InputField> inputField{this, "inputField"};
  Ui<Button> SendTextMsgBtn{this, "SendTextMsgBtn", &ContactChatTab::OnSendTextMsgBtnClick};

  ChatType chatType = ChatType::None;
  int ServerId = 0;
  int64_t ID = 0;
  std::string strangerName;
};
