/*
 * Shows the team's messages in a looping list that asks for a row's message by its index when it
 * needs it.
 */
#include "features/chat/strips/MiniTeamChatSV.h"

#include "features/chat/ChatMsgData.h"
#include "features/chat/Events.h"
#include "features/chat/strips/MiniChatLine.h"
#include "framework/events/EventManager.h"

static Class<MiniTeamChatSV> miniTeamChatSVEntry{"MiniTeamChatSV"};

static const ChannelChatMsg& TeamChat() { return *ChatMsgData::GetChatMsgData().MiniTeamChatMsg(); }

void MiniTeamChatSV::OnEnable() {
  On(CommonEvent::ON_TEAM_CHAT_NEW_MSG, &MiniTeamChatSV::AddNewest);
  LoopScroll->Show(TeamChat().GetTotalMsgCount(), [](MiniChatLine& line, int index) {
    const auto message = TeamChat().GetChatMsg(index);
    // An index may have no message behind it; its row is hidden rather than left with the text it
    // showed before.
    line.node.SetActive(message != nullptr);
    if (message) line.Show(ChatType::Chanel_Team, *message);
  });
}

// Passes the new total, not the number added.
void MiniTeamChatSV::AddNewest() { LoopScroll->AddNewBottomCell(TeamChat().GetTotalMsgCount()); }
