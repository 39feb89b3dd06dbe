#include "features/pvp/ladder_war/CaptainModel.h"

#include "data/common/Positions.h"
#include "queries/TableHeroModelDisplayOffsetBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "render/page_models/UIModelKit.h"

int ShowCaptain(UIModelKit& kit, int heroId, int fashionId, const CaptainPlace& place) {
  const auto* model = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(heroId, fashionId);
  if (!model) return 0;
  const auto* display = TableHeroModelDisplayOffsetBlo::GetTableHeroModelDisplayOffset(model->ModelId);
  const auto offset = place.offset ? FieldOr(display, place.offset, "") : "";
  kit.SetModelScale(FieldOr(display, place.scale, 1));
  kit.SetOffset(offset.empty() ? Vec3() : CommonMethod::GetPosition(offset));
  kit.SetDragable(false);
  kit.SetModel(model->ModelRes, "_town", "UI");
  return model->ModelId;
}
