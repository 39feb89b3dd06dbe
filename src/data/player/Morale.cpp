#include "data/player/Morale.h"

#include "base/The.h"

MoraleData& Morale() { return The<MoraleData>(); }
