/*
 * Keeps a scrolling strip in step with one chat channel. Choosing a tab builds the list from the
 * channel's container; from then on OnFrame compares the container with the list and adds what is
 * new. Clear sets the type to None, which stops that work until a tab is chosen again.
 */
#include "features/union_fight/pages/hud/UFChatModule.h"

#include "features/chat/ChatMsgData.h"
#include "features/chat/ExpressionInputPageParams.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/cells/UFChannelChatItem.h"
#include "ui/pages/PageManager.h"

static Class<UFChatModule> ufChatModuleEntry{"UFChatModule"};

void UFChatModule::OnTabClick(ChatType type) {
  currType = type;
  InitLoopScrollRect();
}

void UFChatModule::InitLoopScrollRect() {
  channelChatMsg = ChatMsgData::GetChatMsgData().GetChannelChatMsgContainer(currType);
  const int count = channelChatMsg ? channelChatMsg->GetTotalMsgCount() : 0;
  LoopScroll->Show(count, [this](UFChannelChatItem& line, int index) {
    // The message is fetched through the member whenever a line is filled, and a line without a
    // message is hidden.
    const auto message = channelChatMsg ? channelChatMsg->GetChatMsg(index) : nullptr;
    line.node.SetActive(message != nullptr);
    if (message) line.Init(message, currType);
  });
}

// Another line a frame, while the reader is at the newest.
void UFChatModule::OnFrame() {
  if (currType == ChatType::None || !LoopScroll->InitFinish()) return;
  const auto channel = ChatMsgData::GetChatMsgData().GetChannelChatMsgContainer(currType);
  // The container can be replaced, or first appear, after the tab was chosen; the old list's
  // indexes then no longer fit it.
  if (channel != channelChatMsg) return InitLoopScrollRect();
  if (!channel || channel->GetTotalMsgCount() <= LoopScroll->totalCount) return;
  if (LoopScroll->totalCount == 0) return InitLoopScrollRect();
  if (!LoopScroll->IsAtBottom()) return;
  // The next index is never below the channel's offset: with 40 lines shown and an offset of 45,
  // index 45 comes next and 46 is passed as the new count.
  const int next = std::max(LoopScroll->totalCount, channel->offset);
  LoopScroll->AddNewBottomCell(next + 1);
  if (const auto message = channel->GetChatMsg(next); message && message->Source == ChatMsgSource::Other_Unread)
    message->SetSourceState(ChatMsgSource::Other_Read);
}

void UFChatModule::Clear() {
  currType = ChatType::None;
  LoopScroll->ClearCells();
  channelChatMsg = nullptr;
}

void UFChatModule::OpenChat() {
  const bool isReplay = UnionFightBattleCtrl::Instance().isReplay;
  OpenPage("UIChannelPage",
           ChannelChatPageParam{.chatType = isReplay ? ChatType::Chanel_World : ChatType::Chanel_UF_Self,
                                .isCloseCameraTween = true});
}

// The chat takes what is chosen.
void UFChatModule::OnEmojiClick() {
  OpenChat();
  OpenPage("ExpressionInputPage", ExpressionInputPageParams{DonotShowExpression::ItemAndPos, {80, -180, 0}});
}
