#include "features/pvp/LadderFightVS.h"

#include "startup/ClientStep.h"

static const ClientStep step{ClientStep::UnloadLadderFightVS, &LadderFightVS::UnLoad};
