/*
 * Turns the table rows of one model transformation into steps sorted by weight, with the two
 * animation ids of a row replaced by model ids and copied animation names. A row with an unknown
 * animation is logged and left out, and the others still make steps.
 */
#include "render/models/animator/SailorActorModelTrans.h"

#include "base/Log.h"
#include "queries/TableSailorModelBlo.h"

std::vector<SailorActorModelTrans> SailorActorModelTrans::GetTransTasks(int mtsId) {
  const auto rows = TableSailorModelBlo::GetTableSailorModelTransTasks(mtsId);
  // Rows of equal weight keep the order in which they came.
  std::ranges::stable_sort(rows, {}, &TableSailorModelTrans::Weight);
  std::vector<SailorActorModelTrans> steps;
  for (const auto* row : rows) {
    const auto* from = TableSailorModelBlo::GetTableSailorModelAnimation(row->FromMAId);
    const auto* to = TableSailorModelBlo::GetTableSailorModelAnimation(row->ToMAId);
    if (!from || !to) {
      Log::Error("model transformation {} names an animation that does not exist", row->SMTIId);
      continue;
    }
    steps.push_back({.fromModelId = from->ModelId,
                     .fromAniName = std::string(from->AniName),
                     .toModelId = to->ModelId,
                     .conactAniName = std::string(to->AniName),
                     .transTimer = static_cast<float>(row->TransTimer)});
    // The step is already in the list here, so other types stay in it with a duration of 0 and
    // empty arguments.
    if (row->TransProcessType != std::to_underlying(ModelTransProcessType::Scale)) continue;
    steps.back().transType = ModelTransProcessType::Scale;
    steps.back().transDuration = static_cast<float>(row->TransDuration);
    steps.back().transProcessArgs = row->TransProcessArgs;
  }
  return steps;
}
