/*
 * Declares the tab that holds one conversation together with its input. Callers choose the
 * conversation by Init or SetBlank, which may come before the tab is shown; the view is then built
 * by Refresh. The private methods fall into those that draw from `target`, those that answer
 * events and those that answer buttons.
 */
#pragma once
#include "engine/widgets/InputField.h"
#include "features/chat/ExpressionInputLink.h"
#include "features/chat/ExpressionInputPageParams.h"
#include "features/chat/views/ChannelHistroyBox.h"
#include "features/chat/views/ChatMsgList.h"
#include "features/chat/views/ChatSending.h"
#include "features/chat/voice/RecordSpriteAnimation.h"
#include "features/chat/voice/VoicePlugin.h"
#include "features/chat/VoiceButton.h"
#include "features/friends/tabs/FriendTabBase.h"

// One conversation, and where the player writes: with a contact, of a group or a channel, or the notices of the system.
//   chat->Init(ChatType::Group, 0, groupId);  chat->ShowTab(std::vector<Any>());
class ContactChatTab : public FriendTabBase {
 public:
  // What is open already stays as it is, unless it is forced. A stranger is known by the given name.
  void Init(ChatType type, int serverId, int64_t id, const std::string& name = "", bool forceRefresh = false,
            DonotShowExpression expression = DonotShowExpression::None);
  void SetBlank(bool blanked, ChatType type);  // nobody is chosen yet
  // Goes to whatever conversation is open when the recording arrives, not to the one in which it
  // was begun.
  void SendVoiceRecord(const VoicePlugin::CallbackData& record, bool success);

  void OnCreate() override;
  void RegistHandler() override;
  using FriendTabBase::Init;
  // Rebuilds the whole view from `target`, closes the history and returns to typing. The text in
  // the input stays.
  void Refresh() override;
  // Forgets the conversation, so Init has to choose one again.
  void Release() override;
  void OnFrame() override;

 private:
  // Hands the container for `target` to the list; needed again after clearing.
  void OpenConversation();
  void ShowBars();
  void ShowRedPacketBtn();
  void ShowHeader();
  std::string Header() const;

  void InputNewEmoji(int emojiType, int emojiId);
  void InputNewLink(const ExpressionInputLink& link);
  void SendChatMsgDirect(ChatLinkType kind, const std::string& words);
  void ClearInput();
  // Does nothing unless `id` is the open conversation.
  void ClearChatMsg(int64_t id);
  void RefreshChatCd(ChatType channel) const;

  void OnSendTextMsgBtnClick();
  // Lasts until `onItsWay` is empty.
  Routine AwaitPassing();
  void OnPassedOn();
  void OnExpressionBtnClick();
  void OnRedPacket() { OpenPage("UIRedPacketPage"); }
  void OnHistroy();
  void OnEmptyRecordBtnClick();
  void OnGroupChatSetBtnClick();
  void OnStatisfyJudgeBtnClick();
  void ShowVoiceMode(bool isVoice);
  void OnVoidceRecordDown();
  void OnVoiceRecordDrag(bool isCancel);
  void OnVoidceRecordUp(bool isCancel);

  // ShowBars reads the state of ChatTop to decide on ChatBottom.
  Ui<Node> ChatTop{this, "ChatTop"}, ChatBottom{this, "ChatBottom"};
  Ui<Text> ChatingContacterText{this, "ChatingContacterText"};
  Ui<Button> StatisfyJudgeGO{this, "StatisfyJudgeGO", &ContactChatTab::OnStatisfyJudgeBtnClick};
  Ui<Button> EmptyRecordBtn{this, "EmptyRecordBtn", &ContactChatTab::OnEmptyRecordBtnClick};
  Ui<Button> GroupChatSetBtn{this, "GroupChatSetBtn", &ContactChatTab::OnGroupChatSetBtnClick};
  Ui<ChatMsgList> messages{this, "messages"};
  Ui<Node> BlankTipObjectContacter{this, "BlankTipObjectContacter"}, BlankTipObjectGroup{this, "BlankTipObjectGroup"};

  // One of the two is active at a time; ShowVoiceMode switches them.
  Ui<Node> InputTextGO{this, "InputTextGO"}, InputVoiceGO{this, "InputVoiceGO"};
  Ui<Button> ChangeToVoiceBtn{this, "ChangeToVoiceBtn"}, ChangeToTextBtn{this, "ChangeToTextBtn"};
  Ui<VoiceButton> VoicePressBtn{this, "VoicePressBtn"};
  Ui<Node> DoingRecordGO{this, "DoingRecordGO"}, CancelRecordGO{this, "CancelRecordGO"};
  Ui<RecordSpriteAnimation> recordAnimation{this, "recordAnimation"};
  Ui<InputField> inputField{this, "inputField"};
  Ui<Button> ExpressionBtn{this, "ExpressionBtn", &ContactChatTab::OnExpressionBtnClick};
  Ui<Button> HistroyBtn{this, "HistroyBtn", &ContactChatTab::OnHistroy};
  Ui<Button> RedPacketBtn{this, "RedPacketBtn", &ContactChatTab::OnRedPacket};
  Ui<Button> SendTextMsgBtn{this, "SendTextMsgBtn", &ContactChatTab::OnSendTextMsgBtnClick};
  Ui<ChannelHistroyBox> HistroyObj{this, "HistroyObj"};
  Setting<Vec2> expressionPlace{this, "expressionPlace", {270, -43}};  // of the picker, from the middle of the screen

  // An empty one, with type None, means that nothing is open.
  ChatTarget target;
  // Matters while `target` is empty, and picks the hint shown then.
  ChatType blankType = ChatType::None;  // of whom nobody is chosen yet
  // `strangerName` serves the header when the contact isn't known. `onItsWay` is filled from a
  // successful send until OnPassedOn takes it out.
  std::string strangerName, onItsWay;   // to a channel
  DonotShowExpression expression = DonotShowExpression::None;
};
