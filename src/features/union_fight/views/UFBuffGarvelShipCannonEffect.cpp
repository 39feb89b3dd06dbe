/*
 * Connects a buff's cannon effect to the cannon logic that aims and shoots for it. OnStart hands
 * over the nodes and settings, OnFrame drives the logic, and each shot sets its callbacks before
 * it begins.
 */
#include "features/union_fight/views/UFBuffGarvelShipCannonEffect.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"

static Class<UFBuffGarvelShipCannonEffect> garvelShipCannonEntry{"UFBuffGarvelShipCannonEffect"};

void UFBuffGarvelShipCannonEffect::OnStart() {
  _cannonAILogic.Init();
  // Copied once, so a later change to this component's settings does not reach the logic.
  _cannonAILogic._cannonObj = _cannonObj;
  _cannonAILogic._projAnchorObj = _projAnchorObj;
  _cannonAILogic._rotateSpeed = _rotateSpeed;
  _cannonAILogic._shootEffectId = _shootEffectId;
  _cannonAILogic._projectileEffectId = _projectileEffectId;
  _cannonAILogic._beHitEffectId = _beHitEffectId;
}

void UFBuffGarvelShipCannonEffect::OnFrame() { _cannonAILogic.Update(TheClock().delta); }

void UFBuffGarvelShipCannonEffect::OnCannonShoot(Node& target, int, UnionFightProjectile::Notice onHit) {
  _cannonAILogic._onShootCallback = {this, &UFBuffGarvelShipCannonEffect::OnCannonShootCallback};
  // Replaces the callback of the shot before; both callbacks are set before the logic is told to
  // shoot.
  _cannonAILogic._onHitCallback = std::move(onHit);
  _cannonAILogic.OnCannonShoot(target);
}

void UFBuffGarvelShipCannonEffect::OnCannonShootCallback(UnionFightProjectile&) {
  // The animator is optional; where there is one, it blends into the attack over 0.2 seconds.
  if (_cannonAnimator) _cannonAnimator->CrossFadeSeconds("attack01", 0.2f);
}
