/*
 * Fills the front of an opened packet with its sender, its words and how the snatch ended, and
 * plays an effect on a win.
 */
#include "features/chat/red_packets/SnatchRedPacketContent.h"

#include "engine/templates/Class.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/effects/CommonEffectResId.h"
#include "tables/TableTextBlo.h"
#include "ui/tweens/UGUITweens.h"

static Class<SnatchRedPacketContent> snatchRedPacketContentEntry{"SnatchRedPacketContent"};

void SnatchRedPacketContent::Init(const std::shared_ptr<RedPacketChatMsg>& msg) {
  // Must come first: SetRewardUI reads chatMsg and would find null or the previous packet.
  chatMsg = msg;
  SetUIStyle(msg->RedPacketID);
  S_playerName = T("RedPacket_Of", RedPackets::NameOfSender(msg->PlayerId));
  S_leaveMsg = msg->LeavedMsg;
  // In a state other than won or failed, both result nodes stay hidden.
  const bool isWon = msg->SnatchState == SnatchState::Snatched;
  S_snatched->SetActive(isWon);
  S_snatchedFial->SetActive(msg->SnatchState == SnatchState::SnatchedFial);
  if (isWon)
    CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::RedPacket_SnatchedSuccess,
                                                        S_EffectRoot.Get());
}

void SnatchRedPacketContent::SetRewardUI(const TableUnionRedPacket&, const msg::ItemBase&) {
  // The amount comes from what the player got, not from the arguments; without an item nothing is
  // drawn.
  if (chatMsg->SnatchedItem) ShowAmount(redPacketNum, coinIcon, *chatMsg->SnatchedItem);
}
