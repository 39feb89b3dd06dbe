/*
 * Compares the height and radius in a model's row with their limits and keeps the smaller ratio in
 * modelScale.
 */
#include "render/page_models/ReadModelTable.h"

#include "queries/TableSailorModelBlo.h"

void ReadModelTable::AutoRead() {
  if (modelKit && modelId != -1 && isAuto && actionType == EnumActionType::READSCALE_LIMITHEIGHT)
    ReadScaleLimitHeight();
}

void ReadModelTable::ReadScaleLimitHeight() {
  if (modelType != EnumModelType::SAILOR_MODEL_TABLE) return;
  const auto* row = TableSailorModelBlo::GetTableSailorModel(modelId);
  if (!row) return;
  const auto shrink = [](float limit, double size) { return size > limit ? static_cast<float>(limit / size) : 1; };
  // A StandHeight of 3.7 against 1.85 gives 0.5, a fitting Radius gives 1, and the smaller wins.
  modelScale = std::min(shrink(heightLimit, row->StandHeight), shrink(radiusLimite, row->Radius));
}
