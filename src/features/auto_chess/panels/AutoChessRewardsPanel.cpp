/*
 * Builds the reward cards and title cells once, then switches between them by hiding one set.
 */
#include "features/auto_chess/panels/AutoChessRewardsPanel.h"

#include "features/auto_chess/AutoChessManager.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableTextBlo.h"

static Class<AutoChessRewardsPanel> autoChessRewardsPanelEntry{"AutoChessRewardsPanel"};

void AutoChessRewardsPanel::Init() {
  // Sets the flag and reads its old value in one step, so later calls return without rebuilding.
  if (std::exchange(inited, true)) return;
  std::vector<std::vector<TableAutoChessGrade*>> families;
  for (auto* grade : AutoChessBlo::GetAllGrades()) {
    // Expects grades in rising rankType. Ranks 1, 1, 2 give two families, of two grades and one. A
    // rank that skips ahead opens just one family and joins it, and ranks of 0 or less are left
    // out.
    if (grade->rankType > std::ssize(families)) families.emplace_back();
    if (grade->rankType > 0) families[std::min<size_t>(grade->rankType, families.size()) - 1].push_back(grade);
  }
  std::ranges::reverse(families);  // the highest on top
  allCells.Show(families, [](AutoChessRewardCell& cell, const auto& grades) { cell.SetData(grades); });
  allTitleCells.Show(AutoChessBlo::GetAllSeasionTitle(),
                     [](AutoChessRewardsTitleCell& cell, const auto* title) { cell.Init(*title); });
  gradeTab->SetOn(true);
  // gradeTab has no handler bound here, so the grade view is set explicitly.
  SetDisplayType(1);
  endTime = "Settles on " + AutoChessManager::Ins().cacheData.seasonEndTime.Text(T("ChessRewardEndDesc"));
}

void AutoChessRewardsPanel::SetDisplayType(int type) {
  for (const auto& cell : allCells.Shown()) cell->node.SetActive(type != 0);
  for (const auto& cell : allTitleCells.Shown()) cell->node.SetActive(type == 0);
}
