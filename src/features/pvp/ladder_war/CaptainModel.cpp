/*
 * Finds the model row for a hero and fashion, then places the model, turns dragging off and sets
 * it in the kit.
 */
#include "features/pvp/ladder_war/CaptainModel.h"

#include "queries/TableSailorModelBlo.h"
#include "render/page_models/UIModelKit.h"

int ShowCaptain(UIModelKit& kit, int heroId, int fashionId, const ModelPlace& place) {
  const auto* model = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(heroId, fashionId);
  if (!model) return 0;
  PlaceModel(kit, model->ModelId, place);
  kit.SetDragable(false);
  kit.SetModel(model->ModelRes, "_town", "UI");
  return model->ModelId;
}
