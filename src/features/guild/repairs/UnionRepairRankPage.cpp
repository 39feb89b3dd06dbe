#include "features/guild/repairs/UnionRepairRankPage.h"

#include "common/Requests.h"
#include "data/player/PlayerData.h"
#include "features/chat/links/ChatMarkup.h"

static Class<UnionRepairRankItem> unionRepairRankItemEntry{"UnionRepairRankItem"};
static PageClass<UnionRepairRankPage> unionRepairRankPageEntry{"UnionRepairRankPage", PopUp};

void UnionRepairRankItem::SetItem(const msg::UnionRepairRank& item) {
  playerId = item.playerId;
  playerName = ChatMarkup::OfName(item.nickName);
  repairValue = item.repairNum;
  SetPlayerRank(item.rank);
}

void UnionRepairRankItem::SetPlayerRank(int rank) {
  const bool hasMedal = rank >= 1 && rank <= 3;
  rankSprite.SetActive(hasMedal);
  rankText.SetActive(!hasMedal);
  if (hasMedal) {
    rankSprite = fmt::format("UI_paihang_icon_{}", rank);
  } else {
    rankText = rank < 1 ? T("Rank_OutSide") : fmt::format("<color=#705f4f>{}</color>", T("Rank_Number", rank));
  }
}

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
