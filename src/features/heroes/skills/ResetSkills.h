#pragma once
#include "data/heroes/HeroData.h"

// Asks whether a hero shall unlearn everything and get its points back, which mostly costs something. To be run.
Routine ResetSkills(std::shared_ptr<HeroData> hero);
