/*
 * Picks the player's next target among living, vulnerable monsters.
 */
#include "scene/objects/GameKraMonsterManager.h"

#include "scene/objects/GameKraPlayerManager.h"

KraMonster* GameKraMonsterManager::ChangeAttackTarget(KraMonster* current, float range) const {
  const KraPlayer* own = GameKraPlayerManager::Instance().PlayerObj;
  if (!own) return current;
  KraMonster* nearest = current;
  for (KraMonster* monster : Objects()) {
    const float distance = monster->GroundDistanceTo(own->Position());
    // The range shrinks with each find: distances 30, 12, 20 leave the one at 12.
    if (monster == current || monster->invincible || monster->isDead() || distance > range) continue;
    nearest = monster;
    range = distance;
  }
  return nearest;
}
