#pragma once
#include "protocol/union_sea_fight.h"

namespace sample {
msg::SCUSFBattleRoundInfo FightRounds();  // of the player's union, and who sails in them
}
