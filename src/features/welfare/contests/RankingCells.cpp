#include "features/welfare/contests/RankingCells.h"

#include "ui/pictures/ShowPicture.h"

static Class<RankAwardItem> rankAwardItemEntry{"RankAwardItem"};
static Class<WelfareRankCell> welfareRankCellEntry{"WelfareRankCell"};

std::string PlaceInWords(int rank) { return rank < 1 ? T("Rank_OutSide") : T("Ranking", rank); }

void RankAwardItem::InitData(const msg::ActivityAward& tier, int place) {
  rankList->Show(place, PlaceInWords(place));
  conditionText = tier.description;
  content = tier.awards;
}

void WelfareRankCell::SetData(const msg::RankInfo& info) {
  rankNum->Show(info.rank, PlaceInWords(info.rank));
  ShowFace(*headIcon, info.playerHead);
  playerName = info.name;
  unionName = info.unionName.empty() ? T("NoneUnionName") : std::string(info.unionName);
  value = info.values.empty() ? "" : std::to_string(info.values[0]);
}
