#pragma once
#include "engine/widgets/Button.h"
#include "features/chat/messages/RedPacketChatMsg.h"
#include "features/chat/red_packets/RedPacketConent.h"

// A red packet among the messages of a chat; `packet @ChatRedPacketContent` in the outline of a row. A tap opens it, or
// shows who got what.
class ChatRedPacketContent : public RedPacketConent {
 public:
  void InitRedPacket(std::shared_ptr<RedPacketChatMsg> msg);

 private:
  void Tap();
  void ShowSnatchState();
  void SetRewardUI(const TableUnionRedPacket&, const msg::ItemBase&) override {}

  Ui<Button> openBtn{this, "openBtn", &ChatRedPacketContent::Tap};
  Ui<Node> C_snatched{this, "C_snatched"}, C_snatchedFial{this, "C_snatchedFial"}, C_noSnatch{this, "C_noSnatch"};
  Ui<Text> C_leaveMsg{this, "C_leaveMsg"}, C_snatchedLable{this, "C_snatchedLable"};
  std::shared_ptr<RedPacketChatMsg> chatMsg;
};
