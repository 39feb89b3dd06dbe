/*
 * Keeps the monsters and finds them at random.
 */
#pragma once
#include "scene/objects/GameObjManager.h"
#include "scene/objects/Monster.h"

class GameMonsterManager : public GameObjManagerOf<GameMonsterManager, Monster> {
 public:
  /* Taken as a wildcard, not an id. */
  static constexpr int AnyMonster = -1;
  Monster* FindRandomMonsterInRange(int monsterId, const Vec3& position, float radius) const;
};
