/*
 * Finds the row of a model, places the kit for the chosen stage and then loads the model with the
 * suffix of that stage, so that placing and suffix change together.
 */
#include "features/pvp/PvpModel.h"

#include "queries/TableSailorModelBlo.h"
#include "render/page_models/ModelPlace.h"
#include "render/page_models/UIModelKit.h"

void ShowPvpModel(UIModelKit& kit, int modelId, PvpStage stage) {
  const auto* model = TableSailorModelBlo::GetTableSailorModel(modelId);
  if (!model) return;
  const bool isPage = stage == PvpStage::Page;
  constexpr ModelPlace versus{&TableHeroModelDisplayOffset::LadderPosScale,
                              &TableHeroModelDisplayOffset::LadderPosOffset};
  PlaceModel(kit, modelId, isPage ? onHeroScreen : versus);
  kit.SetModel(model->ModelRes, isPage ? "_town" : "_ladder", "UI");
}
