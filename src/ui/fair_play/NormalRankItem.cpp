#include "ui/fair_play/NormalRankItem.h"

#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

namespace FairPlayRank {
static Class<NormalRankItem> normalRankItemItem{"NormalRankItem", {{"Click", &NormalRankItem::Click}}};
static Class<RankInfinityView> list{"RankInfinityView"};

std::string UnionOf(const msg::FairPlayRankPlayerInfo& player) {
  const std::string& name = player.unionName;
  return name.empty() ? T("NoUnionTex") : name;
}

void NormalRankItem::SetData(const RankEntry& rankInfo, RankItemShowMode showMode) {
  static constexpr const char* rankTopThreeSpriteName[] = {"UI_paihang_icon_01", "UI_paihang_icon_02",
                                                           "UI_paihang_icon_03"};
  playerInfo = rankInfo;
  const int rank = rankInfo->rank, score = rankInfo->score, serverId = rankInfo->serverId;
  const bool topThree = rank >= 1 && rank <= 3;
  topThreeSpriteKit->node.SetActive(topThree);
  normalRankNumTxt->node.SetActive(!topThree);
  if (topThree) {
    topThreeSpriteKit = rankTopThreeSpriteName[rank - 1];
  } else {
    normalRankNumTxt =
        rank < 1 || rank > TableConfig::FairPlayNoRankLimit ? T("FairPlayNoRankNum") : T("Ranking", rank);
  }
  bg->SetActive(showMode == RankItemShowMode::Auto ? rank % 2 != 0 : showMode == RankItemShowMode::Show);
  scoreTxt = score;
  heroIcon->SetTextureType(TextureType::HERO2D);
  heroIcon->SetTexture(rankInfo->icon);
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
