#pragma once
#include "scene/objects/GameObjManager.h"
#include "scene/objects/KraShip.h"

class GameKraMonsterManager : public GameObjManagerOf<GameKraMonsterManager, KraMonster> {
 public:
  // The nearest that can be shot at from the player's ship.
  KraMonster* GetAttackTarget(float range) const { return ChangeAttackTarget(nullptr, range); }
  KraMonster* ChangeAttackTarget(KraMonster* current, float range) const;  // `current` where there is no other
};
