#include "features/pvp/LadderFightVS.h"

#include "startup/ClientStep.h"

static const ClientStep ladderFightVSStep{ClientStep::UnloadLadderFightVS, &LadderFightVS::UnLoad};
