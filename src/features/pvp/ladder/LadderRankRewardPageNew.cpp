/*
 * Fills a page with two reward lists for one ladder, by points and by rank, and switches between
 * them by tab. Opening takes the ladder type from the page's parameter, reads the fight count and
 * the season's end from the ladder manager, and fills both lists at once, so a change of tab only
 * swaps the visible panel. Both lists use the same cell class, each through its own fill method.
 */
#include "features/pvp/ladder/LadderRankRewardPageNew.h"

#include "framework/time/ServerTimerTool.h"
#include "queries/LadderRewardsBlo.h"
#include "queries/TableTitleBlo.h"
#include "tables/ItemStrings.h"

static Class<LadderRewardCell> ladderRewardCellEntry{"LadderRewardCell"};
static PageClass<LadderRankRewardPageNew> ladderRankRewardPageNewEntry{"LadderRankRewardPageNew"};

void LadderRewardCell::InitIntegralRewardData(const TableIntegralArenaReward& row) {
  baseInfo = T("IntegralReward", row.integralBefore, row.integralAfter);
  rewardRoot = CommonMethod::ParseItemBase(row.integralReward);
}

// A negative end stands for all who come after.
void LadderRewardCell::InitRankRewardData(const TableIntegralArenaRankReward& row) {
  // Three cases: 101 to -1 puts 101 into the LadderRank text, 4 to 4 shows 4, and 5 to 10 shows
  // 5-10.
  baseInfo = row.rankAfter < 0                 ? T("LadderRank", row.rankBefore)
             : row.rankBefore == row.rankAfter ? text::Of(row.rankBefore)
                                               : fmt::format("{}-{}", row.rankBefore, row.rankAfter);
  // Only a band of rank 1 alone gets the large size; 1 to 3 is already small.
  baseInfo->SetSize(row.rankBefore == 1 && row.rankAfter == 1 ? 48 : 30);
  rewardRoot = CommonMethod::ParseItemBase(row.rankReward);
  if (titleCupImage) titleCupImage->SetTexture(std::string(row.cupPicName));
  const auto* title = TableTitleBlo::GetTitleItem(row.titleReward);
  // A row whose title isn't found hides the sprite rather than showing an old picture.
  titleSprite.SetActive(title);
  if (title && titleSprite) titleSprite->SetSpriteName(title->icon);
}

void LadderRankRewardPageNew::DoOpen() {
  QXPage::DoOpen();
  const auto type = Param<LadderType>();
  const int areaType = std::to_underlying(type);
  const auto* zone = LadderManager::Instance().GetLadderZoneInfo(areaType);
  // A missing zone counts as zero fights. The end time is then worked out from 0, but its text
  // stays hidden.
  fightCount = T("LadderFightWeeks", zone ? zone->playerInfo.weekFightCount : 0);
  const Date end = ServerTimerTool::Java2CSTimeLocale(zone ? zone->seasonEndTime : 0);
  endTime.SetActive(zone);
  endTime = T("DayTime", end.Month(), end.Day(), end.Hour(), end.Minute());
  integralGrid.Show(LadderRewardsBlo::GetIntegralRewards(areaType),
                    [](LadderRewardCell& cell, const auto& row) { cell.InitIntegralRewardData(*row); });
  rankGrid.Show(LadderRewardsBlo::GetRankRewards(areaType),
                [](LadderRewardCell& cell, const auto& row) { cell.InitRankRewardData(*row); });
  tabs[0].SetQuiet(true);
  tabs[1].SetQuiet(false);
  tabs[1].node.SetActive(type != LadderType::PRACTICE);  // which has no seasons
  SwitchTab(0);
}

// Tab 0 is points and tab 1 is ranks; another index would hide both panels.
void LadderRankRewardPageNew::SwitchTab(int tabIndex) {
  interalPanel.SetActive(tabIndex == 0);
  seasonPanel.SetActive(tabIndex == 1);
}
