/*
 * Shows one family of grades as a card with a single icon and the season rewards of all its
 * grades.
 */
#include "features/auto_chess/panels/AutoChessRewardCell.h"

#include "features/auto_chess/AutoChessManager.h"
#include "queries/AutoChessBlo.h"

static Class<AutoChessRewardCell> autoChessRewardCellEntry{"AutoChessRewardCell"};

void AutoChessRewardCell::SetData(std::span<TableAutoChessGrade* const> grades) {
  // The span must not be empty, as its first grade stands for the family.
  const auto& first = *grades.front();
  const auto* own = AutoChessBlo::GetGradeById(AutoChessManager::Ins().cacheData.grade);
  // Compares families rather than grade ids, so any grade within the player's family sets the
  // mark.
  CurrentMark.SetActive(own && own->rankType == first.rankType);
  GroupSprite = first.gradeIconSmall;
  ItemList rewards;
  for (const auto* grade : grades) {
    std::ranges::copy(CommonMethod::ParseItemBase(grade->seasonReward), std::back_inserter(rewards));
  }
  Content = rewards;
}
