/*
 * Lists the groups of the top race with their players and opens the bouts of one on request. The
 * page reads the bracket from the competition manager on opening and again at each tree update
 * event, so it shows what is known at once and catches up later. Refresh picks the groups by
 * position and gives each to a cell, which fills its player views and keeps a copy for the review
 * button.
 */
#include "features/pvp/ladder_war/UILadderWarReviewPage.h"

#include "base/Find.h"
#include "data/common/Qualities.h"
#include "features/pvp/competition/OnceLadderCompetitionPage.h"
#include "features/pvp/Events.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "protocol/ladder_war.h"

static PageClass<UILadderWarReviewPage> ladderWarReviewEntry{"UILadderWarReviewPage", PopUp};
static Class<UII_LadderWarReviewCell> reviewCellEntry{"UII_LadderWarReviewCell"};
static Class<LadderWarReviewPlayer> reviewPlayerEntry{"LadderWarReviewPlayer"};

void LadderWarReviewPlayer::Show(const LadderWarPlayerData& player) {
  headIcon->SetData(player.headIcon, TextureType::HERO2D, std::string(CommonMethod::GetFrameNameByItemQuality(5)), "");
  // An undecided match has neither state and hides both icons.
  winIcon.SetActive(player.winState == 1);
  failIcon.SetActive(player.winState == 2);
  playerName = player.ShownName();
  playerLevel = player.playerLevel;
  serverName = player.serverId;
  details.SetActive(player.playerId > 0);
}

void UII_LadderWarReviewCell::Show(const std::string& titleText, const LadderWarRaceGrp& shown) {
  title = titleText;
  group = shown;
  playerInfos.Show(group->playerData, [](LadderWarReviewPlayer& view, const auto& player) { view.Show(player); });
}

void UII_LadderWarReviewCell::OnClickReviewBtn() {
  // The region is fixed, since Refresh takes its groups from the top race alone.
  OpenPage<OnceLadderCompetitionPage>({.VSGroupId = group->grpId,
                                       .raceType = group->raceProgressType,
                                       .regionInfo = LadderWarTreeData::topRaceRegionId});
}

void UILadderWarReviewPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_LADDER_WAR_TREE_INFO_UPDATE, &UILadderWarReviewPage::Refresh);
  pageTitle = T("LadderWar_ReviewPageTitle");
  Refresh();
}

void UILadderWarReviewPage::Refresh() {
  // Positions of the groups within the top race. The same numbers end the title keys, so
  // reordering them changes the titles too.
  enum DataIdx { ABRegionWinnerGrpIdx, CDRegionWinnerGrpIdx, WinnerGrpIdx, ThirdGrpIdx };
  std::vector<std::pair<int, const LadderWarRaceGrp*>> groups;
  const auto* race = LadderCompetitionManager::Instance().warTreeData.TopRace();
  // The rows follow the order 2, 3, 1, 0, so the first title is LadderWar_ReviewTitle2.
  for (const int i : {WinnerGrpIdx, ThirdGrpIdx, CDRegionWinnerGrpIdx, ABRegionWinnerGrpIdx}) {
    // Without a top race there are no rows, and a position beyond its groups is left out.
    if (const auto* group = race ? At(race->raceGrpData, i) : nullptr) groups.emplace_back(i, group);
  }
  scrollView->Show(groups, [](UII_LadderWarReviewCell& cell, const auto& entry) {
    cell.Show(T(fmt::format("LadderWar_ReviewTitle{}", entry.first)), *entry.second);
  });
}

// The list is empty without a bracket, so the sample requests one.
void UILadderWarReviewPage::Sample() { Ask(msg::CSLadderWarInfo{}); }
