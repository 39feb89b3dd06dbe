#include "features/pvp/fair_play/RankPlayerInfo.h"

#include "features/pvp/fair_play/TableFairPlayBlo.h"
#include "queries/TableHeroBlo.h"
#include "ui/kit/Dress.h"
#include "ui/pictures/ShowPicture.h"

namespace FairPlayRank {
static Class<RankHeroInfo> hero{"RankHeroInfo"};
static Class<RankPlayerInfo> rankPlayerInfoPanel{"RankPlayerInfo", {{"Close", &RankPlayerInfo::Close}}};

void RankHeroInfo::SetData(int heroId, int starNum) {
  ShowFace(*heroIcon, FieldOr(TableHeroBlo::GetTableHero(heroId), &TableHero::heroPaint, ""));
  starNumTxt = starNum;
}

void RankPlayerInfo::SetData(const RankEntry& entry, const Vec3& position) {
  rankInfo = entry;
  const int score = entry->score, serverId = entry->serverId;
  playerNameTxt->SetText(entry->name);
  danTxt = score;
  unionTxt = UnionOf(*entry);
  serverTxt = text::Format(dress::Caption("{0}服"), serverId);
  for (size_t i = 0; i < std::min(entry->fairPlayHeroIds.size(), icons.size()); ++i) {
    const TableFairPlayHero* row = TableFairPlayBlo::GetFairPlayHeroById(entry->fairPlayHeroIds[i]);
    if (row) icons[i].SetData(row->heroId, row->star);
  }
  selectedRankItem->SetData(entry, RankItemShowMode::Show);
  selectedRankItem->node.SetPosition(position);
}

void RankPlayerInfo::Close() {
  if (std::exchange(rankInfo, {})) {
    for (const auto& icon : icons) icon->Clear();
  }
  node.SetActive(false);
}
}
