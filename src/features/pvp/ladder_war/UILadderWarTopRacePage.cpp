/*
 * Shows the end of the ladder war by pointing the bracket component at the index
 * LadderWarTreeData::topRace. Titles and the winner button's effect are set on opening and again
 * at each tree update, since the season and the stage may have changed.
 */
#include "features/pvp/ladder_war/UILadderWarTopRacePage.h"

#include "features/pvp/Events.h"
#include "protocol/ladder_war.h"

static PageClass<UILadderWarTopRacePage> ladderWarTopRaceEntry{"UILadderWarTopRacePage"};

void UILadderWarTopRacePage::DoOpen() {
  LadderWarPage::DoOpen();
  On(CommonEvent::ON_LADDER_WAR_TREE_INFO_UPDATE, &UILadderWarTopRacePage::PageRefresh);
  tree->ShowRegion(LadderWarTreeData::topRace);
  PageRefresh();
}

void UILadderWarTopRacePage::PageRefresh() {
  pageTitle = T("LadderWar_TopRaceTreeTitle", Tree().seasonNum);
  thirdTitle = T("LadderWar_ThirdRaceTitle");
  winnerBtnEffect.SetActive(Tree().raceProgressType == RaceType::RaceEnd);
}

void UILadderWarTopRacePage::Sample() { Ask(msg::CSLadderWarInfo{}); }
