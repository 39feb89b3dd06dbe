/*
 * Adds the sender, the words and the result of the snatch to the common look of a packet.
 */
#pragma once
#include "features/chat/messages/RedPacketChatMsg.h"
#include "features/chat/red_packets/RedPacketConent.h"

// A packet that the player has just opened.
class SnatchRedPacketContent : public RedPacketConent {
 public:
  void Init(const std::shared_ptr<RedPacketChatMsg>& msg);

 private:
  // Takes the amount from chatMsg, so Init must have set that before this runs.
  void SetRewardUI(const TableUnionRedPacket& kind, const msg::ItemBase& reward) override;

  Ui<Text> S_leaveMsg{this, "S_leaveMsg"}, S_playerName{this, "S_playerName"};
  Ui<Node> S_snatchedFial{this, "S_snatchedFial"}, S_snatched{this, "S_snatched"}, S_EffectRoot{this, "S_EffectRoot"};
  std::shared_ptr<RedPacketChatMsg> chatMsg;
};
