#pragma once
#include "render/page_models/ModelPlace.h"

// Shows a hero as their captain dresses them. Answers the id of the model; 0, and nothing changes, for one without a
// row.
int ShowCaptain(UIModelKit& kit, int heroId, int fashionId, const ModelPlace& place);
