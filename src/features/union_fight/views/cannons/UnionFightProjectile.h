#pragma once
#include "framework/effects/CommonEffectResId.h"
#include "scene/movers/ShellFlight.h"

class CommonEffect;

// A fortress's shell, as an effect that flies. It ends with its hit; whoever hears of that shows what the hit does.
class UnionFightProjectile : public ShellFlight {
 public:
  using Notice = Callback<void(UnionFightProjectile&)>;
  static UnionFightProjectile& CreateUnionFightProjectile();

  CommonEffectResId _projectileEffectId{}, _beHitEffectId{};

  void Shoot(Node* target, float duration, Notice onHit);  // from where it is
  void UnInit();                                           // without a hit

 private:
  void Hit();
  static Arc ThrownUp(float height, float duration);

  std::shared_ptr<CommonEffect> _proCommonEffect;
  Notice _onHitCallback;
};
