#pragma once
#include "local_servers/state/Things.h"
#include "protocol/home_land.h"

// How raids on home lands end, for the local server and for the samples of pages.
namespace sample {
using Raid = std::vector<msg::Ref<msg::HomeLandClientFightResult>>;
Raid RaidFights();  // three fights, of which the attacker has won two
msg::SCHomeLandFightSettle WonRaid();
msg::SCHomeLandDefenderFightSettle LostDefence();
}
