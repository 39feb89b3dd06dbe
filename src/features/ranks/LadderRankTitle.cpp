/*
 * Switches a ladder's ranking between the running season and the last one. A click first sets the
 * buttons through RefreshUI, then requests the list; SetTitle later relies on the isRefresh left
 * by that click.
 */
#include "features/ranks/LadderRankTitle.h"

#include "data/progress/RankData.h"
#include "features/ranks/RankKinds.h"
#include "framework/tools/UExtensions.h"

static Class<LadderRankTitle> ladderRankTitleEntry{"LadderRankTitle"};

void LadderRankTitle::SetTitle(const std::string& season) {
  seasonText = T("List_NumSession", season);
  // Season 1 has none before it, and text that is no number counts as 0.
  const bool hasLastSeason = !isRefresh && text::ParseOr(season, 0) >= 2;
  leftBtn.SetActive(hasLastSeason);
  SetActiveEx(rightLine, hasLastSeason);
}

void LadderRankTitle::RefreshUI(bool isLastSeason) {
  isRefresh = isLastSeason;
  rightBtn.SetActive(isLastSeason);
  leftBtn.SetActive(!isLastSeason);
  SetActiveEx(leftLine, isLastSeason);
  SetActiveEx(rightLine, !isLastSeason);
}

void LadderRankTitle::ClickUp() {
  RefreshUI(true);
  const int last = ranking() + 1;
  if (RankKind::IsLastSeason(last)) RankData::SendGetRankData(last);
}

void LadderRankTitle::ClickNext() {
  RefreshUI(false);
  RankData::SendGetRankData(ranking());
}
