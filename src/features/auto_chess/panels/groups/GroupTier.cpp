/*
 * Folds a group's buff rows into steps. Only neighbours are joined, so rows of the same number
 * must stand together: 2, 2, 4 gives two steps.
 */
#include "features/auto_chess/panels/groups/GroupTier.h"

#include "queries/AutoChessBlo.h"

std::vector<GroupTier> GroupTier::Of(int acHeroGroup) {
  std::vector<GroupTier> tiers;
  for (const auto* row : AutoChessBlo::GetGroupBuffsByGroupId(acHeroGroup)) {
    if (tiers.empty() || tiers.back().needHeroNum != row->needHeroNum) {
      tiers.push_back({row->needHeroNum, std::string(row->desc)});
    } else {
      tiers.back().desc.append(" ").append(row->desc);
    }
  }
  return tiers;
}
