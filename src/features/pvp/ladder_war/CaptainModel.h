#pragma once
#include <string_view>

#include "tables/TableHeroModelDisplayOffset.h"

class UIModelKit;

// Where the table says how large a page shows a hero's model, and where.
struct CaptainPlace {
  float TableHeroModelDisplayOffset::*scale;
  std::string_view TableHeroModelDisplayOffset::*offset = nullptr;
};

// Shows a hero as their captain dresses them. Answers the id of the model; 0, and nothing changes, for one without a
// row.
int ShowCaptain(UIModelKit& kit, int heroId, int fashionId, const CaptainPlace& place);
