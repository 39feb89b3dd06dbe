#pragma once
#include "battle/buffs/SingleBuff.h"

// A buff that has no row: nothing shows of it but the records that come with it.
class EmptyBuff : public SingleBuff {};
