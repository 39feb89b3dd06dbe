#include "features/pvp/fair_play/NormalRankItem.h"

#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/RankMedal.h"
#include "ui/pictures/ShowPicture.h"

namespace FairPlayRank {
static Class<NormalRankItem> normalRankItemItem{"NormalRankItem", {{"Click", &NormalRankItem::Click}}};
static Class<RankInfinityView> list{"RankInfinityView"};

std::string UnionOf(const msg::FairPlayRankPlayerInfo& player) {
  const std::string& name = player.unionName;
  return name.empty() ? T("NoUnionTex") : name;
}

void NormalRankItem::SetData(const RankEntry& rankInfo, RankItemShowMode showMode) {
  playerInfo = rankInfo;
  const int rank = rankInfo->rank, score = rankInfo->score, serverId = rankInfo->serverId;
  const bool isRanked = rank >= 1 && rank <= TableConfig::FairPlayNoRankLimit;
  ShowRank(rank, isRanked ? T("Ranking", rank) : T("FairPlayNoRankNum"), *topThreeSpriteKit, *normalRankNumTxt);
  bg->SetActive(showMode == RankItemShowMode::Auto ? rank % 2 != 0 : showMode == RankItemShowMode::Show);
  scoreTxt = score;
  ShowFace(*heroIcon, *rankInfo->icon);
  playerNameTxt->SetText(rankInfo->name);
  unionTxt = UnionOf(*rankInfo);
  serverTxt = T("Template_ServerName", serverId);
}

void NormalRankItem::Reload(InfinityScrollView& view, int index) {
  InfinityBaseItem::Reload(view, index);
  const auto* ranking = dynamic_cast<RankInfinityView*>(&view);
  if (!ranking || !ranking->mainData) return;
  const auto& entries = ranking->mainData->rankInfo.limitNumRankInfos;
  if (index < std::ssize(entries)) SetData(entries[index], RankItemShowMode::Auto);
}
}
