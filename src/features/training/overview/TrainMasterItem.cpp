/*
 * Fills one row of the mastery list: how far each kind of exercise is at a level, and the gains
 * that the table has for it. SetData gathers whether all kinds are full while it writes the
 * percentages, so the two state nodes can be switched only after that.
 */
#include "features/training/overview/TrainMasterItem.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "data/heroes/TrainData.h"
#include "queries/TableNewRoleTrainBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

static Class<TrainMasterItem> trainMasterItemEntry{"TrainMasterItem"};

// Shares are written with a point, whole gains without one.
static std::vector<std::pair<int, std::string>> GainsOf(const TableNewPerfectTrain* row) {
  std::vector<std::pair<int, std::string>> gains;
  if (!row) return gains;
  const auto add = [&](std::string_view cell, bool areShares) {
    for (const auto& [property, value] : Cells<int, std::string_view>(cell)) {
      const double amount = text::ParseOr(value, 0.0);
      // In the first column "120" becomes "+120" and "0.05" becomes "+5%"; in the second even "1"
      // is a share and becomes "+100%".
      const bool isShare = areShares || value.contains('.');
      gains.emplace_back(property, isShare ? fmt::format("+{:.4g}%", amount * 100) : fmt::format("+{:.10g}", amount));
    }
  };
  add(row->addProp, false);
  add(row->addPropPercent, true);
  return gains;
}

void TrainMasterItem::SetData(const TrainData& trainData, int level) {
  using enum NewHeroTrainType;
  const int full = TableConfig::hero_train_strength_max_progress;
  bool areAllFull = true;
  _Level = T("numberLv", level);
  percents.Show(std::array{Attack, HP, Defence}, [&](Text& percent, NewHeroTrainType type) {
    const auto* levels = trainData.GetStrengthenDataByType(type);
    // Levels that the hero has no data for count as a progress of 0.
    const int* progress = levels ? At(*levels, level - 1) : nullptr;
    const int done = progress ? *progress : 0;
    areAllFull = areAllFull && done == full;
    // With 30 as full, a progress of 10 reads "33.33%".
    percent.SetText(done == full ? "✓" : fmt::format("{:.4g}%", Ratio(done, full) * 100));
  });
  _LevelInactive.SetActive(!areAllFull);
  _LevelActivated.SetActive(areAllFull);
  _AddPropItem.Show(GainsOf(At(TableNewRoleTrainBlo::GetAllPerfectHeroTrains(), level - 1)),
                    [](HeroPropertyRow& row, const auto& gain) { row.Show(gain.first, gain.second); });
}
