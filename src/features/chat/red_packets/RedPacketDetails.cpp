/*
 * Fills the page that tells who took how much of a red packet. Look and limits come from the table
 * of kinds, the player's own share from the message, and the rows and totals from the list in the
 * server's reply.
 */
#include "features/chat/red_packets/RedPacketDetails.h"

#include "data/common/ChatMarkup.h"
#include "data/common/Currencies.h"
#include "engine/templates/Class.h"
#include "features/chat/red_packets/RedPacketConent.h"
#include "queries/RedPacketBlo.h"
#include "tables/TableTextBlo.h"

static Class<RedPacketDetails> redPacketDetailsEntry{"RedPacketDetails"};
static Class<RedPacketSnatchItem> redPacketSnatchItemEntry{"RedPacketSnatchItem"};

void RedPacketDetails::RefreshPage(const RedPacketDetialParmas& data) {
  const auto& packet = *data.chatMsg;
  // May be null for an unknown kind; each use below has its own fallback, and the limits then show
  // as 0.
  const auto* kind = RedPacketBlo::GetRedPacketTable(packet.RedPacketID);
  const std::string_view icon = kind ? CommonMethod::GetCoinUIIcon(kind->currencyType) : "";
  bgImage = RedPackets::PaintOf(RedPackets::CurrencyOf(kind).type);
  coinImage = kind ? CommonMethod::GetRedPacketCoinIcon(kind->currencyType) : icon;
  fromPlayer = T("RedPacket_Of", RedPackets::NameOfSender(packet.PlayerId));
  // There is no item until a reply has brought one, so the player's share then reads 0.
  currencyNum = packet.SnatchedItem ? packet.SnatchedItem->num : 0;

  int64_t sum = 0;
  // Shares of 30 and 20 give 50 here and a count of 2; both are set against the kind's limits. No
  // entry of the list may be null.
  for (const auto& info : data.snatchInfos) sum += info->getMoneyNum;
  gettedCount = T("RedPacket_Shares", data.snatchInfos.size(), kind ? kind->maxPerson : 0);
  gettedNum = fmt::format("{}/{}", sum, CommonMethod::ParseCoinNumber(kind ? kind->maxNum : 0));
  // `icon` is captured by value, as it is a local of this method.
  root.Show(data.snatchInfos, [icon](RedPacketSnatchItem& row, const auto& info) { row.SetData(*info, icon); });
}

void RedPacketSnatchItem::SetData(const msg::UnionRedPacketInfo& info, std::string_view icon) {
  playerName = ChatMarkup::OfName(info.playerName);
  coinNum = info.getMoneyNum;
  currencyIcon = icon;
}
