#include "features/pvp/LadderFightVS.h"

#include "framework/core/ClientStep.h"

static const ClientStep ladderFightVSStep{ClientStep::UnloadLadderFightVS, &LadderFightVS::UnLoad};
