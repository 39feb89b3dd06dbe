/*
 * Shows one conversation in a looping list and keeps up with it. Show sets the conversation and
 * builds the list; from then on OnFrame compares the number of messages with the number shown, and
 * either rebuilds, adds one message or updates the unread button. The list calls back by index for
 * the prefab and the parameters of a cell, so messages are looked up when a cell needs them.
 */
#include "features/chat/views/ChatMsgList.h"

#include "assets/ResourceManager.h"
#include "data/player/PlayerData.h"
#include "features/chat/FunctionCommon.h"
#include "features/chat/messages/NativeChatMsg.h"
#include "features/chat/messages/TextChatMsg.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

using enum ChatMsgSource;

static Class<ChatMsgList> chatMsgListEntry{"ChatMsgList"};

void ChatMsgList::Show(ChatType type, std::shared_ptr<ChatMsgContainer> messages) {
  chatType = type;
  conversation = std::move(messages);
  ShowNewest();
}

void ChatMsgList::ShowNewest() {
  // The callbacks are in place before Init, which may already ask for cells.
  LoopScroll->prefabNameFunc = {this, &ChatMsgList::GetPrefabNameById};
  LoopScroll->prefabParamentFunc = {this, &ChatMsgList::GetParasById};
  LoopScroll->ClearCells();
  LoopScroll->totalCount = conversation ? conversation->GetTotalMsgCount() : 0;
  LoopScroll.SetActive(LoopScroll->totalCount > 0);
  noNotices.SetActive(chatType == ChatType::System && LoopScroll->totalCount == 0);
  helpIsElsewhere.SetActive(chatType == ChatType::SmallSprite);
  LoopScroll->Init(0);
  ShowUnread(0);
}

bool ChatMsgList::IsAtNewest() { return LoopScroll->IsAtBottom() && LoopScroll->IsBottom(); }

// One message in each frame, so that a burst of them costs no more.
void ChatMsgList::OnFrame() {
  if (!conversation || !LoopScroll->InitFinish()) return;
  // With 12 messages and 10 shown, this is 2. At the bottom of the list they are added over two
  // frames; further up, the button tells of 2 unread. A negative number means that the
  // conversation was emptied, and the list is built anew.
  const int behind = conversation->GetTotalMsgCount() - LoopScroll->totalCount;
  const bool isNew = LoopScroll->totalCount == 0 && behind > 0, wasCleared = behind < 0;
  if (isNew || wasCleared) return ShowNewest();
  if (behind > 0 && IsAtNewest()) return AddNext();
  ShowUnread(behind);
}

// Those that have made way for newer ones meanwhile are passed over.
void ChatMsgList::AddNext() {
  // The total also counts messages no longer kept. With a total of 120 and 100 kept, 20 are gone;
  // if 15 were shown, next is 20 and the list grows to 21.
  const int dropped = conversation->GetTotalMsgCount() - static_cast<int>(conversation->ChatMsgs().size());
  const int next = std::max(LoopScroll->totalCount, dropped);
  LoopScroll->AddNewBottomCell(next + 1);
  // A message counts as read once it is added at the bottom, not when it arrives.
  if (const auto message = conversation->GetChatMsg(next); message && message->Source == Other_Unread)
    message->SetSourceState(Other_Read);
}

void ChatMsgList::ShowUnread(int count) {
  // The button and its text are touched only when the number changes, as OnFrame comes here in
  // most frames.
  if (std::exchange(unread, count) == count) return;
  UnReadMessageBtn.SetActive(count > 0);
  UnReadMessageText = T("Channel_Chat_Unread_Message", count);
}

std::string ChatMsgList::GetPrefabNameById(int index) const {
  const auto message = conversation ? conversation->GetChatMsg(index) : nullptr;
  if (!message) return {};
  const auto* words = dynamic_cast<const TextChatMsg*>(message.get());
  const bool isSystem = message->Type == ChatMsgType::CHAT_MESSAGE_NATIVE || message->Source == System_Read ||
                        message->Source == System_Unread;
  // In a group the sender's id decides, elsewhere the message itself.
  const bool isOwn = chatType == ChatType::Group ? message->PlayerId == Me().playerId : message->IsOwn();
  const bool isHorn = words && words->IsHorn && chatType != ChatType::Group;
  // The order matters: the system list has one look for everything, then system messages come
  // before horns, and horns before plain ones. Groups show a horn as a plain message.
  const std::string_view name = chatType == ChatType::System ? "SystemChatMsgItem"
                                : isSystem                   ? "SystemMsgItem"
                                : isHorn ? isOwn ? "SelfBroadcastChatMsgItem" : "BroadcastChatMsgItem"
                                : isOwn  ? "SelfChatMsgItem"
                                         : "OtherChatMsgItem";
  return fmt::format("restobundle/Pages/FriendPrefabs/PersonChat/{}", name);
}

std::vector<Any> ChatMsgList::GetParasById(int index) const {
  // The cell receives these by position: whether to show the time, the message, and the type of
  // chat.
  return {IsShowChatTime(index), conversation ? conversation->GetChatMsg(index) : nullptr, chatType};
}

bool ChatMsgList::IsShowChatTime(int index) const {
  const bool tellsTime = chatType == ChatType::Contacter || chatType == ChatType::Group || chatType == ChatType::System;
  const auto message = conversation && tellsTime ? conversation->GetChatMsg(index) : nullptr;
  if (!message) return false;
  const auto before = conversation->GetChatMsg(index - 1);
  // The first message that is still kept has none before it and shows its time, as do native
  // messages in a group.
  if (!before || (chatType == ChatType::Group && message->Type == ChatMsgType::CHAT_MESSAGE_NATIVE)) return true;
  if (chatType == ChatType::System) return FunctionCommon::IsDifferentDay(before->SendTime, message->SendTime);
  // With an interval of 300, messages sent at 1000 and 1299 share one time, while one at 1300
  // shows its own.
  return message->SendTime - before->SendTime >= TableConfig::ShowChatTimeInterval;
}
