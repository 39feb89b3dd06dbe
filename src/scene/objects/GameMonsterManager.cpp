/*
 * Picks a random monster within a ground distance, or none.
 */
#include "scene/objects/GameMonsterManager.h"

#include "base/AnyOf.h"

Monster* GameMonsterManager::FindRandomMonsterInRange(int monsterId, const Vec3& position, float radius) const {
  // Either way a copy, so the manager's lists stay whole.
  auto near = monsterId == AnyMonster ? Objects() : AllByTableId(monsterId);
  std::erase_if(near, [&](const Monster* monster) { return monster->GroundDistanceTo(position) > radius; });
  return near.empty() ? nullptr : AnyOf(near);
}
