#include "features/pvp/PvpModel.h"

#include "data/common/Positions.h"
#include "queries/TableHeroModelDisplayOffsetBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "render/page_models/UIModelKit.h"

void ShowPvpModel(UIModelKit& kit, int modelId, PvpStage stage) {
  using Place = TableHeroModelDisplayOffset;
  const auto* model = TableSailorModelBlo::GetTableSailorModel(modelId);
  if (!model) return;
  const bool isPage = stage == PvpStage::Page;
  const auto* place = TableHeroModelDisplayOffsetBlo::GetTableHeroModelDisplayOffset(modelId);
  const auto offset = FieldOr(place, isPage ? &Place::heroFormationPosOffset : &Place::LadderPosOffset, "");
  const float scale = FieldOr(place, isPage ? &Place::heroFormationPosScale : &Place::LadderPosScale, 1);
  kit.SetOffset(offset.empty() ? Vec3() : CommonMethod::GetPosition(offset));
  kit.SetModelScale(scale > 0 ? scale : 1);
  kit.SetModel(model->ModelRes, isPage ? "_town" : "_ladder", "UI");
}
