#pragma once
#include "engine/routines/Routine.h"

namespace war_chess {
float HpPercentOf(int heroId);  // of the player's hero, as they came into the copy: 0 to 1

// Asks whether to pay for a hero's full health. ON_WC_HERO_HEALED tells that it was bought.
Routine HealHero(int heroId);
}
