/*
 * Shows a red packet in a chat row and handles the tap on it. `InitRedPacket` binds the row to a
 * message, whose `SnatchState` then decides which of three marks is visible and whether a tap
 * tries for a share or asks for the list of shares. The outcome is stored in the message, so it
 * survives the row being bound to another.
 */
#include "features/chat/red_packets/ChatRedPacketContent.h"

#include "engine/templates/Class.h"
#include "features/chat/red_packets/RedPacketDetialParmas.h"
#include "features/chat/red_packets/RedRedPacketManager.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

static Class<ChatRedPacketContent> chatRedPacketContentEntry{"ChatRedPacketContent"};

void ChatRedPacketContent::InitRedPacket(std::shared_ptr<RedPacketChatMsg> msg) {
  // Everything below reads `chatMsg`, as `msg` is empty after the move. The message must not be
  // null.
  chatMsg = std::move(msg);
  SetUIStyle(chatMsg->RedPacketID);
  C_leaveMsg = chatMsg->LeavedMsg;
  C_snatchedLable = T("RedPacket_TakenOf", RedPackets::NameOfSender(chatMsg->PlayerId));
  ShowSnatchState();
}

void ChatRedPacketContent::ShowSnatchState() {
  C_snatched->SetActive(chatMsg->SnatchState == SnatchState::Snatched);
  C_snatchedFial->SetActive(chatMsg->SnatchState == SnatchState::SnatchedFial);
  C_noSnatch->SetActive(chatMsg->SnatchState == SnatchState::NoSnatched);
}

// The row may show another message by the time of the reply.
void ChatRedPacketContent::Tap() {
  auto& packets = Data<RedRedPacketManager>();
  const auto msg = chatMsg;
  if (!msg) return;
  if (msg->SnatchState != SnatchState::NoSnatched) {
    return packets.SendLookRedPacketMsg(msg->RedPacketGuid, [msg](const msg::SCLookOneUnionRedPacket& reply) {
      OpenPage("RedPacketDetialPage", RedPacketDetialParmas{msg, reply.snatchInfos});
    });
  }
  // The reply holds the message itself but only a handle to the row, which may be gone by then.
  // The result is stored and the page opened in either case; only the marks depend on the row.
  const Handle<ChatRedPacketContent> self{this};
  packets.SendSnatchMsg(msg->RedPacketGuid, [msg, self](const msg::Ref<msg::ItemBase>& won) {
    msg->SnatchResponse(won);
    if (self && self->chatMsg == msg) self->ShowSnatchState();
    OpenPage("RedPacketSendPage", msg);
  });
}
