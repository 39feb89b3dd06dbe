/*
 * Declares a buff effect that owns its cannon logic by value and ties it to the component's own
 * life, from start through each frame to destruction.
 */
#pragma once
#include "engine/animation/Animator.h"
#include "features/union_fight/views/cannons/UFCannonAILogic.h"
#include "features/union_fight/views/UFBuffEffect.h"

// The cannon that a buff puts on a fortress.
class UFBuffGarvelShipCannonEffect : public UFBuffEffect {
 public:
  void OnCannonShoot(Node& target, int delayTimeMs, UnionFightProjectile::Notice onHit);
  void OnStart() override;
  void OnFrame() override;
  // The counterpart of Init in OnStart.
  void OnDestroy() override { _cannonAILogic.UnInit(); }

 private:
  // Given to the logic as its shoot callback with each shot.
  void OnCannonShootCallback(UnionFightProjectile& sender);

  Maybe<Node> _cannonObj{this, "cannonObj"}, _projAnchorObj{this, "projAnchorObj"};
  // May be absent; the cannon then shoots without an attack animation.
  Maybe<Animator> _cannonAnimator{this, "cannonAnimator"};
  Setting<float> _rotateSpeed{this, "rotateSpeed", 90.f};
  Setting<CommonEffectResId> _shootEffectId{this, "shootEffectId"}, _projectileEffectId{this, "projectileEffectId"},
      _beHitEffectId{this, "beHitEffectId"};
  UFCannonAILogic _cannonAILogic;
};
