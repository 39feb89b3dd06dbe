#include "data/pokedex/PokedexStaticData.h"

static const LoginDataEntry<PokedexStaticData> pokedexStaticDataEntry;
