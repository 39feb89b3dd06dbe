#include "features/pvp/PvpModel.h"

#include "data/common/Positions.h"
#include "queries/TableHeroModelDisplayOffsetBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "render/page_models/UIModelKit.h"

void ShowPvpModel(UIModelKit& kit, int modelId) {
  const auto* model = TableSailorModelBlo::GetTableSailorModel(modelId);
  if (!model) return;
  const auto* place = TableHeroModelDisplayOffsetBlo::GetTableHeroModelDisplayOffset(modelId);
  const auto offset = FieldOr(place, &TableHeroModelDisplayOffset::heroFormationPosOffset, "");
  const float scale = FieldOr(place, &TableHeroModelDisplayOffset::heroFormationPosScale, 1);
  kit.SetOffset(offset.empty() ? Vec3() : CommonMethod::GetPosition(offset));
  kit.SetModelScale(scale > 0 ? scale : 1);
  kit.SetModel(model->ModelRes, "_town", "UI");
}
