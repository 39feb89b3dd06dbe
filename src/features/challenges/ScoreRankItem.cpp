/*
 * Fills one row of a ranking from a message, with a medal or a written rank, and falls back to a
 * caption or 0 where the union or the score is missing.
 */
#include "features/challenges/ScoreRankItem.h"

#include "engine/templates/Class.h"
#include "ui/kit/Dress.h"
#include "ui/pictures/ShowPicture.h"

static Class<ScoreRankItem> scoreRankItemEntry{"ScoreRankItem"};

void ScoreRankItem::SetRankInfo(const msg::RankInfo& info, int index, std::string_view withoutUnion) {
  const int rank = info.rank;
  bg.SetActive(index % 2 == 1);
  for (int i = 0; i < medals.Count(); ++i) medals[i].SetActive(rank == i + 1);
  // With three medals, rank 3 lights the third and rank 4 is written out; rank 0 shows neither.
  rankText.SetActive(rank > medals.Count());
  rankText = fmt::format("Rank {}", rank);
  ShowFace(*playerIcon, info.playerHead);
  nameText = info.name;
  unionText = info.unionName.empty() ? dress::Caption(std::string(withoutUnion)) : info.unionName;
  shengwText = info.values.empty() ? 0 : info.values.front();
}

template ClassInfo& ClassInfo::Of<ScoreRankItem>();
