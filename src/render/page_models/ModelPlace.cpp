/*
 * Sets the kit's scale and offset from the model's table row, with scale 1 when the row gives none
 * above zero.
 */
#include "render/page_models/ModelPlace.h"

#include "base/Find.h"
#include "queries/TableHeroModelDisplayOffsetBlo.h"
#include "render/page_models/UIModelKit.h"
#include "tables/Positions.h"

void PlaceModel(UIModelKit& kit, int modelId, const ModelPlace& place) {
  const auto* row = TableHeroModelDisplayOffsetBlo::GetTableHeroModelDisplayOffset(modelId);
  const float scale = FieldOr(row, place.scale, 0);
  kit.SetModelScale(scale > 0 ? scale : 1);
  // A page without an offset column leaves the kit's offset untouched.
  if (!place.offset) return;
  const std::string_view offset = FieldOr(row, place.offset, "");
  kit.SetOffset(offset.empty() ? Vec3() : CommonMethod::GetPosition(offset));
}
