#pragma once
#include "features/guild_fight/units/UnionFightFortress.h"

struct PointInfoUIParam {
  Handle<UnionFightFortress> Fortress;
};
