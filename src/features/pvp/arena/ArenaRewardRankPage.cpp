#include "features/pvp/arena/ArenaRewardRankPage.h"

#include "features/pvp/AreanDefensiveData.h"
#include "queries/ArenaRankRewardBlo.h"
#include "tables/TableConfig.h"

static Class<ArenaRankItem> arenaRankItemEntry{"ArenaRankItem"};
static PageClass<ArenaRewardRankPage> arenaRewardRankPageEntry{"ArenaRewardPage", PopUp};

void ArenaRankItem::InitData(const ArenaRewardDictItem& band) {
  constexpr int medals = 3;
  const bool hasMedal = !band.islast && band.index >= 1 && band.index <= medals;
  spriteKit.SetActive(hasMedal);
  rankId.SetActive(!hasMedal);
  if (hasMedal) spriteKit = fmt::format("UI_paihang_icon_0{}", band.index);
  rankId = T(band.islast ? "arenaRankAfter" : "Ranking", band.rankId);
  root = band.rewards;
}

void ArenaRewardRankPage::DoOpen() {
  QXPage::DoOpen();
  const int own = AreanDefensiveData::Instance().areanRank;
  dayTime = std::string(TableConfig::arenaRewardGrantTime);
  rank = own > 0 ? T("Ranking", own) : T("Rank_OutSide");
  scroll.Show(ArenaRankRewardBlo::GetArenaRankRewards(), [](ArenaRankItem& row, const auto& band) { row.InitData(band); });
}
