/*
 * Shows one conversation and sends what the player writes into it. `target` decides nearly
 * everything: Init and SetBlank change it, Refresh rebuilds bars, header and messages from it, and
 * sending goes through its methods. Events from elsewhere bring emojis, links and changed names,
 * and report when a message has gone through. Text for a contact or group leaves the input at
 * once, while text for a channel waits in `onItsWay` until OnPassedOn. OnFrame clears the unread
 * mark of whatever conversation is open.
 */
#include "features/chat/views/ContactChatTab.h"

#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/Events.h"
#include "features/chat/ExpressionInputAssembly.h"
#include "features/chat/GameInterface.h"
#include "features/chat/group_pages/GroupChatTabType.h"
#include "features/chat/groups/ChatGroupData.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "features/friends/reports/SatisfyJudge.h"
#include "tables/TableChatConfig.h"
#include "tables/TableConfig.h"
#include "ui/buttons/UponEnter.h"
#include "ui/MessageBoxManager.h"

static Class<ContactChatTab> contactChatTabEntry{"ContactChatTab"};

static ChatMsgData& Chats() { return ChatMsgData::GetChatMsgData(); }

void ContactChatTab::OnCreate() {
  ChangeToVoiceBtn->onClick.Add([this] { ShowVoiceMode(true); });
  ChangeToTextBtn->onClick.Add([this] { ShowVoiceMode(false); });
  VoicePressBtn->Init({this, &ContactChatTab::OnVoidceRecordDown}, {this, &ContactChatTab::OnVoidceRecordUp},
                      {this, &ContactChatTab::OnVoiceRecordDrag});
  // Focus is given back after sending, so the player can go on typing without touching the field
  // again.
  UponEnter(*inputField, [this] {
    OnSendTextMsgBtnClick();
    inputField->Focus();
  });
  // A chosen entry replaces the whole input; it isn't added to it.
  HistroyObj->onChosen = [this](const std::string& typed) { inputField = typed; };
}

void ContactChatTab::RegistHandler() {
  using namespace CommonEvent;
  // Ends the wait that OnSendTextMsgBtnClick begins for a channel; without it `onItsWay` would
  // stay filled.
  On(ON_SELF_SEND_SUCCESS, &ContactChatTab::OnPassedOn);
  On(ON_CLEAR_GROUP_CHAT_MSG, &ContactChatTab::ClearChatMsg);
  On(ON_CHAT_INPUT_NEW_EMOJI, &ContactChatTab::InputNewEmoji);
  On(ON_CHAT_INPUT_NEW_LINK, &ContactChatTab::InputNewLink);
  On(ON_CHAT_SEND_CHAT_MSG_DIRECT, &ContactChatTab::SendChatMsgDirect);
  On(ON_CHANNEL_REFRESH_CD, &ContactChatTab::RefreshChatCd);
  // ShowHeader reads everything anew from `target`, so these events needn't be compared with the
  // open conversation.
  On(ON_FRIEND_NETWORK_PUSH_FRIEND_INFO_CHANGE_FRIEND_DEGREE, &ContactChatTab::ShowHeader);
  On(ON_FRIEND_NETWORK_PUSH_FRIEND_INFO_CHANGE_NAME, &ContactChatTab::ShowHeader);
  On(ON_ADD_GROUP_CHAT_MEMBER, &ContactChatTab::ShowHeader);
  On(ON_QUIT_GROUP_CHAT, &ContactChatTab::ShowHeader);
  On(ON_MODIFY_GROUP_CHAT_NAME, [this] { ShowHeader(); });
  On(ON_FRIEND_ONLINE, &ContactChatTab::ShowHeader);
  On(Activity_Open_State, &ContactChatTab::ShowRedPacketBtn);
}

// --- which conversation

void ContactChatTab::Init(ChatType type, int serverId, int64_t id, const std::string& name, bool forceRefresh,
                          DonotShowExpression leftOut) {
  // Server and name aren't compared: a change in them alone needs forceRefresh to take effect.
  if (id == target.id && type == target.type && !forceRefresh) return;
  // This must come before `target` is overwritten. Going from contact 5 to contact 7 empties the
  // input; starting from id 0 keeps it.
  if (target.id > 0 && id != target.id) ClearInput();  // it was meant for another
  target = {type, serverId, id};
  strangerName = name;
  expression = leftOut;
  const bool isContact = type == ChatType::Contacter;
  if (isContact || type == ChatType::Group) ChatMsgData::CSPushOfflineChatRequest(isContact, id);
  // While the tab is hidden the fields change but the view doesn't.
  if (IsShow()) Refresh();
}

// With `blanked` false nothing happens, so an open conversation stays. Otherwise blankType picks
// which of the two hints ShowBars puts in its place.
void ContactChatTab::SetBlank(bool blanked, ChatType type) {
  if (!blanked) return;
  target = {};
  blankType = type;
  if (IsShow()) Refresh();
}

void ContactChatTab::Refresh() {
  ShowBars();
  HistroyObj.SetActive(false);
  // Each refresh starts with typing, which also hides the signs of a recording.
  ShowVoiceMode(false);
  ChangeToVoiceBtn.SetActive(Root().IsOpenVoice());
  HistroyBtn.SetActive(target.IsChannel());
  ShowRedPacketBtn();
  ShowHeader();
  OpenConversation();
}

void ContactChatTab::ShowBars() {
  const bool isBlank = target.type == ChatType::None, isChannel = target.IsChannel();
  const auto* channel = isChannel ? tableChatConfigDao.GetById(std::to_underlying(target.type)) : nullptr;
  ChatTop.SetActive(target.type == ChatType::Contacter || target.type == ChatType::Group);
  // A channel without a row in the table may be written in; one with a row needs canTalk to be 1.
  // Other types follow ChatTop, which therefore has to be set first.
  ChatBottom.SetActive(isChannel ? !channel || channel->canTalk == 1 : ChatTop->Active());
  BlankTipObjectContacter.SetActive(isBlank && blankType == ChatType::Contacter);
  BlankTipObjectGroup.SetActive(isBlank && blankType == ChatType::Group);
}

void ContactChatTab::ShowRedPacketBtn() {
  RedPacketBtn.SetActive(target.type == ChatType::Chanel_Union && Me().IsJionUnion() &&
                         Root().GetActivityOpenState(msg::KeyValueEnum::RedPacketActivity));
}

void ContactChatTab::OpenConversation() {
  // Stays null if no type matches, as after SetBlank, and the list then shows that nothing was
  // said.
  std::shared_ptr<ChatMsgContainer> conversation;
  if (target.IsChannel()) conversation = Chats().CreateChannelChatMsg(target.type);
  if (target.type == ChatType::Contacter) conversation = Chats().CreateContacterChatMsgContainer(target.id);
  if (target.type == ChatType::Group) conversation = Chats().CreateGroupChatMsg(target.id);
  if (target.type == ChatType::System) conversation = Chats().CreateSystemChatMsg();
  messages->Show(target.type, std::move(conversation));
}

void ContactChatTab::Release() {
  // With the target emptied, OnFrame stops marking messages as read, and a later Init for the same
  // contact or group isn't taken for one already open.
  target = {};
  messages->Show(ChatType::None, nullptr);
  ExpressionInputAssembly::Clear();
}

void ContactChatTab::ShowHeader() {
  // Null for anything but a contact, and also for a stranger, who then gets no button for judging.
  const Contacter* contacter = target.type == ChatType::Contacter ? FriendData::GetContacter(target.id) : nullptr;
  StatisfyJudgeGO.SetActive(contacter && contacter->IsVipKF());
  EmptyRecordBtn.SetActive(target.type == ChatType::Contacter);
  GroupChatSetBtn.SetActive(target.type == ChatType::Group);
  ChatingContacterText = Header();
}

std::string ContactChatTab::Header() const {
  if (target.type == ChatType::Group) {
    const ChatGroup* group = ChatGroupData::GetChatGroupData().GetChatGroup(target.id);
    // A group that isn't known, for instance one no longer in the data, leaves the header empty.
    return group ? T("ChatGroupHeadInfo", group->Name, group->GetOnlineMemberNumber(), group->GetMemberNumber()) : "";
  }
  if (target.type != ChatType::Contacter) return {};
  const auto* contacter = FriendData::GetContacter(target.id);
  // A stranger has no entry to read from, so the name given to Init and the default degree stand
  // in.
  if (!contacter) return T("ChatingWithFriend", strangerName, TableConfig::DefaultFriendlyDegree);
  const std::string_view name = contacter->Friend->playerName;
  // The order matters: an enemy on another server is still shown as an enemy. The case after it
  // gives the name without a degree.
  if (contacter->IsInEnemy()) return T("ChatingWithEmeny", name, contacter->FriendlyDegree());
  if (contacter->IsVipKF() || !GameInterface::IsSameServer(contacter->Friend->serverId))
    return T("KuafuChatingWithFriend", name);
  return T("ChatingWithFriend", name, contacter->FriendlyDegree());
}

// Whoever looks at a conversation has read it.
void ContactChatTab::OnFrame() {
  // The flag is read before it is cleared, so the setters run when something new has arrived and
  // not in every frame. A message that comes in while the conversation is open is thus read at
  // once.
  auto& friends = FriendData::GetFriendData();
  if (target.type == ChatType::Contacter) {
    const auto* contacter = FriendData::GetContacter(target.id);
    if (contacter && contacter->UnreadChatMsg) friends.SetUnreadChatMsg(target.id, false);
  } else if (target.type == ChatType::Group) {
    auto& groups = ChatGroupData::GetChatGroupData();
    const ChatGroup* group = groups.GetChatGroup(target.id);
    if (group && group->UnreadChatMsg) groups.SetUnreadChatMsg(target.id, false);
  } else if (target.type == ChatType::System) {
    const auto* notices = friends.contacters.GetSystemContacter(msg::SystemContacter::CONTACT_SYSTEM_MSG);
    if (notices && notices->UnreadChatMsg) friends.SetUnreadSystemMsg(msg::SystemContacter::CONTACT_SYSTEM_MSG, false);
  }
}

// --- what the player writes

static bool IsBroadcastWritten() { return PageManager::Instance().IsOpen("BroadcastInputPage"); }

void ContactChatTab::InputNewEmoji(int emojiType, int emojiId) {
  // The broadcast page listens for its own input; while it is open, emojis mustn't land in this
  // field as well.
  if (IsBroadcastWritten()) return;
  inputField = ExpressionInputAssembly::AddEmoji(inputField->GetText(), emojiType, emojiId);
  // An emoji may be picked while the voice button is showing; the field has to be visible for the
  // player to see it.
  ShowVoiceMode(false);
}

void ContactChatTab::InputNewLink(const ExpressionInputLink& link) {
  if (!IsBroadcastWritten()) inputField = ExpressionInputAssembly::AddLink(inputField->GetText(), link);
}

// What is typed meanwhile stays.
void ContactChatTab::SendChatMsgDirect(ChatLinkType kind, const std::string& words) {
  // Positions have rules of their own about servers and the union manor. Neither way touches the
  // input or the history.
  if (kind == ChatLinkType::Position) {
    target.SendPosition(words);
  } else {
    target.SendWords(words);
  }
}

void ContactChatTab::OnSendTextMsgBtnClick() {
  const std::string& typed = inputField->GetText();
  // When refused, the text stays in the input to be corrected.
  if (!target.SendTyped(typed)) return;
  if (!target.IsChannel()) return ClearInput();
  // Holds the text as it stands in the input, not the trimmed words, since OnPassedOn compares it
  // with the input. It must be set before the routine runs, whose condition would otherwise be met
  // at once.
  onItsWay = typed;
  Run(AwaitPassing());
}

// Another press on "Send" would say it twice.
Routine ContactChatTab::AwaitPassing() {
  co_await Until([this] { return onItsWay.empty(); });
}

// What was said in a channel leaves the input now. What the player has written after it stays.
void ContactChatTab::OnPassedOn() {
  // Emptying `onItsWay` is what lets AwaitPassing end. After a message sent directly it is empty
  // already, and a text in the input is left alone.
  const std::string typed = inputField->GetText(), said = std::exchange(onItsWay, {});
  if (typed == said) return ClearInput();
  // If "hi" was sent and the input now holds "hi there", " there" remains. If the beginning was
  // changed meanwhile, nothing is cut.
  if (!said.empty() && typed.starts_with(said)) inputField = typed.substr(said.size());
}

// The text and what the assembly keeps for its emojis and links go together, so that nothing of
// the old message is left for the next.
void ContactChatTab::ClearInput() {
  inputField = "";
  ExpressionInputAssembly::Clear();
}

void ContactChatTab::RefreshChatCd(ChatType channel) const {
  // The same mapping as in ChatTarget::MustWait, so the pause started here is the one that holds
  // back the next message. A channel without a pause or a row starts none.
  const CDEnum pause = GameInterface::ChatType2CDNum(channel);
  const auto* row = tableChatConfigDao.GetById(std::to_underlying(channel));
  if (pause != CDEnum::None && row) CdManager::Instance().Start(pause, static_cast<float>(row->talkCd));
}

void ContactChatTab::OnExpressionBtnClick() {
  OpenPage("ExpressionInputPage", ExpressionInputPageParams{expression, {expressionPlace->x, expressionPlace->y, 0}});
}

void ContactChatTab::OnHistroy() {
  const bool opens = !HistroyObj->node.Active();
  HistroyObj.SetActive(opens);
  // The list is filled upon opening, so it includes what was sent since the last time.
  if (opens) HistroyObj->Init();
}

// --- around the conversation

void ContactChatTab::OnEmptyRecordBtnClick() {
  // The id is kept because the player may open another conversation before answering. ClearChatMsg
  // then finds a different target and does nothing. The handle covers the case that the tab is
  // gone by then.
  const int64_t id = target.id;
  const auto chat = target.type == ChatType::Contacter ? Chats().GetContacterChatMsgContainer(id) : nullptr;
  if (!chat || chat->ChatMsgs().empty()) return;
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T("IsRemoveChatRecord"),
                                       .callback = IfConfirmed([self = Handle(this), id] {
                                         if (self) self->ClearChatMsg(id);
                                       }),
                                       .boxType = BoxType::TwoButtom});
}

void ContactChatTab::ClearChatMsg(int64_t id) {
  // Also reached by event for groups that aren't open here; those are left alone.
  if (id != target.id) return;
  if (target.type == ChatType::Group) Chats().ClearGroupChatMsg(id);
  if (target.type == ChatType::Contacter) Chats().ClearContacterChatMsg(id);
  // Hands the list its container anew, so the cleared messages leave the screen too.
  OpenConversation();
}

void ContactChatTab::OnGroupChatSetBtnClick() {
  EventManager::TriggerEvent(CommonEvent::ON_POPUP_GROUP_CHAT_TAB, GroupChatTabType::Set, target.id);
}

void ContactChatTab::OnStatisfyJudgeBtnClick() { OpenPage("SatisfyJudge", target.id); }

// --- voice

void ContactChatTab::ShowVoiceMode(bool isVoice) {
  InputTextGO.SetActive(!isVoice);
  InputVoiceGO.SetActive(isVoice);
  // Both signs go with either mode, so none is left over from a recording that was broken off.
  DoingRecordGO.SetActive(false);
  CancelRecordGO.SetActive(false);
}

void ContactChatTab::OnVoidceRecordDown() {
  DoingRecordGO.SetActive(true);
  recordAnimation->StartPlay();
}

// The two signs exclude each other: sliding into the cancel area swaps them, and sliding back
// swaps them again.
void ContactChatTab::OnVoiceRecordDrag(bool isCancel) {
  CancelRecordGO.SetActive(isCancel);
  DoingRecordGO.SetActive(!isCancel);
}

// The signs vanish whether or not the recording was cancelled. Nothing is sent here; that is up to
// SendVoiceRecord.
void ContactChatTab::OnVoidceRecordUp(bool) {
  DoingRecordGO.SetActive(false);
  CancelRecordGO.SetActive(false);
  recordAnimation->StopPlay();
}

void ContactChatTab::SendVoiceRecord(const VoicePlugin::CallbackData& record, bool success) {
  // A failed recording is dropped without a tip. ChatTarget makes its own checks on the others.
  if (success) target.SendVoice(record.fileId, record.timeNap, record.content);
}
