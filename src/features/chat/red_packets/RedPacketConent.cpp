/*
 * Gives views of red packets their colour, coin and amounts from the table of kinds. `SetUIStyle`
 * works out the currency first and ends in the virtual `SetRewardUI`, where a derived view decides
 * which amounts to show. The free functions serve other views that need the same colour or name.
 */
#include "features/chat/red_packets/RedPacketConent.h"

#include "base/Find.h"
#include "data/common/Currencies.h"
#include "engine/templates/Class.h"
#include "features/chat/ChatMsgData.h"
#include "queries/RedPacketBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"

static Class<RedPacketConent> redPacketConentEntry{"RedPacketConent"};

// The second entry of what handing it out costs.
msg::ItemBase RedPackets::CurrencyOf(const TableUnionRedPacket* kind) {
  const auto cost = kind ? CommonMethod::ParseItemBase(kind->sendCost) : ItemList();
  // Counting starts at 0, so a cost with fewer than two entries gives the blank item.
  const auto currency = At(cost, 1);
  return currency ? *currency : msg::ItemBase{};
}

theme::Paint RedPackets::PaintOf(int currency) {
  return currency == msg::ItemBaseType::DIAMOND ? theme::Paint::Secondary : theme::Paint::Danger;
}

std::string RedPackets::NameOfSender(int64_t playerId) {
  const auto* sender = ChatMsgData::GetChatMsgData().GetChannelPlayerDataById(playerId);
  // A sender whose data is not at hand gets a general name instead of an empty one.
  return sender ? sender->Name : T("RedPacket_Somebody");
}

void RedPacketConent::SetUIStyle(int redPacketId) {
  const auto* kind = RedPacketBlo::GetRedPacketTable(redPacketId);
  costCurrencyItem = RedPackets::CurrencyOf(kind);
  // Painted before the check, so that a view used again for an unknown kind does not keep the
  // colour of the last one. Its coin and amounts are then left alone.
  backGround = RedPackets::PaintOf(costCurrencyItem.type);
  if (!kind) return;
  coinImage = CommonMethod::GetRedPacketCoinIcon(kind->currencyType);
  SetRewardUI(*kind, CommonMethod::ParseItemBaseOne(kind->sendReward));
}

void RedPacketConent::ShowAmount(const Maybe<Text>& number, const Maybe<GroupSpriteKit>& picture,
                                 const msg::ItemBase& item) {
  if (number) number->SetMain(item.num);
  // Views may lack either part. Type 0 has no icon, so the picture stays as it was.
  if (picture && item.type != 0) picture->SetSpriteName(CommonMethod::GetCoinUIIcon(item.type));
}

void RedPacketConent::SetRewardUI(const TableUnionRedPacket&, const msg::ItemBase& reward) {
  ShowAmount(redPacketNum, coinIcon, costCurrencyItem);
  ShowAmount(rewardNum, rewardIcon, reward);
}
