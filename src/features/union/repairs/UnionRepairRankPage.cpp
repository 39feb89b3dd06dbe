/*
 * Lists the members by their repair value. DoOpen subscribes before it asks, and the reply fills
 * one row per entry or shows the nobody node when there are none.
 */
#include "features/union/repairs/UnionRepairRankPage.h"

#include "common/Requests.h"
#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "ui/pictures/RankMedal.h"

static Class<UnionRepairRankItem> unionRepairRankItemEntry{"UnionRepairRankItem"};
static PageClass<UnionRepairRankPage> unionRepairRankPageEntry{"UnionRepairRankPage", PopUp};

void UnionRepairRankItem::SetItem(const msg::UnionRepairRank& item) {
  playerId = item.playerId;
  playerName = ChatMarkup::OfName(item.nickName);
  repairValue = item.repairNum;
  // A rank below 1 means outside the list and gets plain words; from 1 on, the number is written
  // in colour. ShowRank receives the words together with both the sprite and the text.
  const std::string words =
      item.rank < 1 ? T("Rank_OutSide") : fmt::format("<color=#705f4f>{}</color>", T("Rank_Number", item.rank));
  ShowRank(item.rank, words, *rankSprite, *rankText, "UI_paihang_icon_");
}

// The row keeps just a player id, so the server id is taken from the player's own data.
void UnionRepairRankItem::ClickRankItem() { CommonMethod::SendOtherPlayerInfoMsg(Me().serverId, playerId); }

void UnionRepairRankPage::DoOpen() {
  QXPage::DoOpen();
  On(&UnionRepairRankPage::OnReceiveMsg);
  Ask(msg::CSGetUnionRepairRecord{});
}

void UnionRepairRankPage::OnReceiveMsg(const msg::SCGetUnionRepairRecord& reply) {
  itemPref.Show(reply.ranks, [](UnionRepairRankItem& row, const auto& item) { row.SetItem(*item); });
  nobody.SetActive(reply.ranks.empty());
}
