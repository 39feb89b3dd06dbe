#pragma once
#include <string_view>

#include "tables/TableHeroModelDisplayOffset.h"

class UIModelKit;

// The columns that say how large a page shows a model, and where.
struct ModelPlace {
  float TableHeroModelDisplayOffset::* scale;
  std::string_view TableHeroModelDisplayOffset::* offset = nullptr;
};
inline constexpr ModelPlace onHeroScreen{&TableHeroModelDisplayOffset::heroFormationPosScale,
                                         &TableHeroModelDisplayOffset::heroFormationPosOffset};

// To be called before the model is set. What its row does not say is as usual.
void PlaceModel(UIModelKit& kit, int modelId, const ModelPlace& place);
