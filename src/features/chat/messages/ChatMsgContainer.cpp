/*
 * Turns what the server sends and what the history holds into message objects, and keeps them in
 * order for each conversation. Both ways in use one table of kinds, which finds the class by the
 * head of a text or by the first digit of a line. Contacts, groups and the system load their
 * history on construction, before newer messages are appended, while a channel starts empty and
 * drops its oldest. A message that the player sends enters through `AddSend`, which writes
 * nothing; it reaches the history once the server has passed it on.
 */
#include "features/chat/messages/ChatMsgContainer.h"

#include "base/Find.h"
#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "features/chat/groups/ChatGroupData.h"
#include "features/chat/history/ChatFileManager.h"
#include "features/chat/messages/NativeChatMsg.h"
#include "features/chat/messages/RedPacketChatMsg.h"
#include "features/chat/messages/TextChatMsg.h"
#include "features/chat/messages/UnreadKinds.h"
#include "features/chat/messages/VoiceChatMsg.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableConfig.h"

using enum ChatMsgSource;

namespace {
// Gives the making of each kind the same signature, so that the table can hold plain function
// pointers.
template <class T>
ChatMsgRef New() {
  return std::make_shared<T>();
}

struct Kind {
  std::string_view head;
  ChatMsgRef (*make)();
  char digit;  // in the history; 0: it is not read back
  // False: a text from the network with this head is refused, so such a message comes only from
  // the history or is made by the client itself.
  bool isSent = true;
};
// The first head that fits wins, so no head may be the beginning of a later one. A digit here must
// equal the value of the kind in `ChatMsgType`, or old lines would come back as another class.
constexpr Kind kinds[] = {{TextChatMsg::TextChatMsgHead, &New<TextChatMsg>, '0'},
                          {VoiceChatMsg::VoiceChatMsgHead, &New<VoiceChatMsg>, '1'},
                          {RedPacketChatMsg::RedPacketChatMsgHead, &New<RedPacketChatMsg>, 0},
                          {NewRedPacketChatMsg::NewRedPacketChatMsgHead, &New<NewRedPacketChatMsg>, 0},
                          {ServerChallengeChatMsg::ServerChallengeChatMsgHead, &New<ServerChallengeChatMsg>, 0},
                          {NativeChatMsg::NativeChatMsgHead, &New<NativeChatMsg>, '8', false}};
}

ChatMsgRef ChatMsgContainer::CreateChatMsg(int64_t playerId, const msg::ContacterChatInfo& info, bool systemMsg) {
  const auto kind =
      std::ranges::find_if(kinds, [&](const Kind& each) { return each.isSent && info.content.starts_with(each.head); });
  if (kind == std::end(kinds)) return nullptr;
  ChatMsgRef message = kind->make();
  message->PlayerId = playerId;
  message->SendTime = info.sendTime;
  // Only kinds that can be read back are marked as the system's; a red packet counts as another's
  // even with `systemMsg` set.
  message->Source = systemMsg && kind->digit ? System_Unread : Other_Unread;
  message->chatMsgPersonalisation = {info.mdealChatId, info.mdealTitleId};
  message->ParseFromNetwork(info.content);
  // This must follow the parsing, since `ProcessEmojis` rewrites the `Content` that the parsing
  // has just filled.
  if (auto* words = dynamic_cast<TextChatMsg*>(message.get())) {
    words->IsHorn = info.isHorn;
    words->ProcessEmojis();
  }
  return message;
}

ChatMsgRef ChatMsgContainer::CreateChatMsg(bool isPrivateChat, std::string_view fileName, std::string_view line) {
  // Kinds with digit 0 are passed over first, else a line that begins with a zero byte would match
  // them. A line that begins with "8" gives a notice, one with "2" gives nothing.
  const auto kind =
      std::ranges::find_if(kinds, [&](const Kind& each) { return each.digit && line.starts_with(each.digit); });
  if (kind == std::end(kinds)) return nullptr;
  ChatMsgRef message = kind->make();
  const std::string_view rest = message->ParseFromeFile(isPrivateChat, fileName, line);
  const size_t content = rest.find(kind->head);
  if (content == std::string_view::npos) return nullptr;  // it was cut
  const std::string_view said = rest.substr(content);
  message->ParseFromNetwork(kind->isSent ? ChatMarkup::OfMessage(said) : std::string(said));
  auto* words = dynamic_cast<TextChatMsg*>(message.get());
  if (words && words->Content.contains("<sprite="))
    words->EmojiType = 1;  // the kind that players type; no line tells it
  return message;
}

ChatMsgRef ChatMsgContainer::GetChatMsg(int index) const { return At(chatMsgs, index); }

void ChatMsgContainer::AddSend(ChatMsgRef message) {
  if (message) chatMsgs.push_back(std::move(message));
}

void ChatMsgContainer::ReceiveChatMsg(int64_t groupId, int64_t playerId, const ChatInfos& infos, bool isOwn) {
  for (const auto& info : infos) {
    const ChatMsgRef message = info ? CreateChatMsg(playerId, *info, false) : nullptr;
    if (!message) continue;
    // Set before the message is listed and written, so that both see its final state.
    if (isOwn) message->SetSourceState(Self_Reach);
    AddSend(message);
    message->WriteFile(groupId);
  }
}

void ChatMsgContainer::ReceiveSelfChatMsg(int64_t groupId, const ChatInfos& infos) {
  for (const auto& info : infos) {
    // Looks only among messages still waiting. A hit becomes `Self_Reach`, so a second entry with
    // the same time finds the next waiting message or none, and nothing is written twice. An empty
    // entry matches nothing.
    const auto sent = std::ranges::find_if(chatMsgs, [&](const ChatMsgRef& message) {
      return info && message->Source == Self_Send && message->SendTime == info->sendTime;
    });
    if (sent == chatMsgs.end()) continue;
    (*sent)->SetSourceState(Self_Reach);
    (*sent)->WriteFile(groupId);
  }
}

void ChatMsgContainer::AddHistory(bool isPrivateChat, std::string_view fileName,
                                  const std::vector<std::string>& lines) {
  std::vector<ChatMsgRef> read;
  for (const auto& line : lines) {
    if (auto message = CreateChatMsg(isPrivateChat, fileName, line)) read.push_back(std::move(message));
  }
  // Put in front as one block, which keeps the order of the lines; pushing them to the front one
  // by one would reverse it.
  chatMsgs.insert(chatMsgs.begin(), read.begin(), read.end());
}

// --- a channel

void ChannelChatMsg::AddSend(ChatMsgRef message) {
  ChatMsgContainer::AddSend(std::move(message));
  // With a limit of 3, the fourth message pushes out the first and `offset` becomes 1: the total
  // is 4, index 1 now finds the front of the list and index 0 finds none. At least one message
  // stays, even if the table says 0.
  while (std::cmp_greater(chatMsgs.size(), std::max(TableConfig::ChannelChatMaxCount, 1))) {
    chatMsgs.pop_front();
    ++offset;
  }
}

void ChannelChatMsg::Clear() {
  ChatMsgContainer::Clear();
  offset = 0;
}

// --- a contact

ContacterChatMsg::ContacterChatMsg(int64_t playerId) : PlayerId(playerId) {
  AddHistory(true, fmt::to_string(playerId), ChatFileManager::Instance().ContacterFile(playerId).Read());
}

void ContacterChatMsg::ReceivePush(int64_t sendPlayerId, int64_t recvPlayerId, const ChatInfos& infos) {
  const int64_t me = Me().playerId;
  // A push counts only if the player is at one end of it. The messages keep the contact's id even
  // when the player wrote them.
  if (sendPlayerId != me && recvPlayerId != me) return;
  ReceiveChatMsg(0, PlayerId, infos, sendPlayerId == me);
}

void ContacterChatMsg::Clear() {
  ChatMsgContainer::Clear();
  ChatFileManager::Instance().ContacterFile(PlayerId).Clear();
}

// --- a group

GroupChatMsg::GroupChatMsg(int64_t groupId) : GroupId(groupId) {
  AddHistory(false, fmt::to_string(groupId), ChatFileManager::Instance().GroupFile(groupId).Read());
}

void GroupChatMsg::ReceivePush(int64_t playerId, const ChatInfos& infos) {
  const ChatGroup* group = ChatGroupData::GetChatGroupData().GetChatGroup(GroupId);
  // A group that is not known, or a writer who is not in it, drops the whole push.
  if (group && group->Contains(playerId)) ReceiveChatMsg(GroupId, playerId, infos, playerId == Me().playerId);
}

void GroupChatMsg::AddNativeChatMsg(const std::string& words) {
  const auto notice = std::make_shared<NativeChatMsg>(ServerTimerTool::CurrentUTCJavaTime(), 0, words);
  AddSend(notice);
  notice->WriteFile(GroupId);
}

void GroupChatMsg::Clear() {
  ChatMsgContainer::Clear();
  ChatFileManager::Instance().GroupFile(GroupId).Clear();
}

// --- the system

SystemChatMsgContainer::SystemChatMsgContainer() {
  for (const auto& line : ChatFileManager::Instance().SystemFile().Read()) {
    const auto notice = std::make_shared<NativeChatMsg>();
    notice->ParseFromSystemChatFile(line);
    // A line without the head of a notice leaves `Content` empty and is left out.
    if (!notice->Content.empty()) AddSend(notice);
  }
}

void SystemChatMsgContainer::Receive(const msg::SystemContacterChatInfo& info) {
  const auto notice = std::make_shared<NativeChatMsg>(info.sendTime, std::to_underlying(info.type), info.content);
  AddSend(notice);
  ChatFileManager::Instance().AddSystemChat(notice->ParseToSystemChatFile());
}

void SystemChatMsgContainer::Clear() { ChatFileManager::Instance().SystemFile().Clear(); }
