/*
 * Turns a reputation value into the band it falls in, and the band's level into display text.
 */
#include "queries/TableReputationBlo.h"

#include "base/Find.h"
#include "tables/TableText.h"

TableReputationReward* TableReputationBlo::GetReputationData(int regionId, int reputation) {
  const auto bands = GetAllReputationRewardByRegionId(regionId);
  auto* reached = First(bands);
  for (auto* band : bands) {
    // Needs the bands in ascending order: with 0, 100 and 500, a reputation of 250 stops at 500
    // and keeps 100.
    if (reputation < band->reputation) break;
    reached = band;
  }
  return reached;
}

std::string TableReputationBlo::GetReputationLevelName(int regionId, int reputation) {
  const int level = FieldOr(GetReputationData(regionId, reputation), &TableReputationReward::level, 1);
  // Levels outside 2 to 5 use the key of level 1.
  const auto key = fmt::format("Reputation_Level_{}", level >= 2 && level <= 5 ? level : 1);
  return std::string(FieldOr(tableTextDao.GetById(key), &TableText::text, {}));
}
