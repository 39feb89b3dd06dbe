/*
 * Adds a firing cannon to the fortress: Load sets up the cannon logic, OnFrame drives it, and
 * OnCannonShoot hands it a target.
 */
#include "features/union_fight/views/entities/UFCannnonFortressEntity.h"

#include "base/Clock.h"
#include "common/Nodes.h"
#include "features/union_fight/units/UnionFightPlayer.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"

void UFCannnonFortressEntity::Load() {
  // The base Load calls the virtual Unload, which shuts the cannon logic down, so Init has to come
  // after it.
  UFFortressEntity::Load();
  _cannonAILogic._shootEffectId = CommonEffectResId::UnionSeaFight_CannonFortress_Shot;
  _cannonAILogic._projectileEffectId = CommonEffectResId::UnionSeaFight_CannonFortress_Shot_Pro;
  _cannonAILogic._beHitEffectId = CommonEffectResId::UnionSeaFight_CannonFortress_Shot_Hit;
  _cannonAILogic.Init();
}

void UFCannnonFortressEntity::Unload() {
  _cannonAILogic.UnInit();
  UFFortressEntity::Unload();
}

void UFCannnonFortressEntity::OnFrame() {
  if (!IsLoaded()) return;
  // The model arrives some frames after Load, so the search repeats until the cannon's node is
  // found.
  if (!_cannonAILogic._cannonObj && GetModel()) {
    _cannonAILogic._cannonObj = CommonMethod::GetSubTransformByName(*GetModel(), "Dummy002");
  }
  _cannonAILogic.Update(TheClock().delta);
}

void UFCannnonFortressEntity::OnCannonShoot(UnionFightPlayer& target, int) {
  if (!_cannonAILogic.IsInited() || !_cannonAILogic._cannonObj || !target.playerBhr) return;
  _cannonAILogic._onHitCallback = {&target, &UnionFightPlayer::OnCannonProjectileHit};
  _cannonAILogic.OnCannonShoot(target.playerBhr->node);
}
