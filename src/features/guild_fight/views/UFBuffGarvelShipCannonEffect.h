#pragma once
#include "features/guild_fight/views/UFBuffEffect.h"

class UnionFightProjectile;

class UFBuffGarvelShipCannonEffect : public UFBuffEffect {
 public:
  void OnCannonShoot(Node& /*target*/, int /*delayTimeMs*/, Callback<void(UnionFightProjectile&)> /*onHit*/) {}
};
