#pragma once
#include "features/union_fight/views/cannons/UnionFightProjectile.h"

// A cannon that sweeps the sea. Once told it swings to its target, fires one shell, and rests. The server has decided
// the hit long before.
class UFCannonAILogic : public Object {
 public:
  enum class CannonState { None, Alert, AttackPrepare, Attack, AttackAfter };
  using Notice = UnionFightProjectile::Notice;

  Handle<Node> _cannonObj;      // turns about its own z, which points up
  Handle<Node> _projAnchorObj;  // the muzzle; without one shells start at the cannon
  float _rotateSpeed = 90;      // of the sweep, in degrees a second
  CommonEffectResId _shootEffectId{}, _projectileEffectId{}, _beHitEffectId{};
  Notice _onShootCallback, _onHitCallback;

  ~UFCannonAILogic() override { UnInit(); }
  void Init() { Inited = true; }
  void UnInit();  // shells in flight end, and hit nobody
  bool IsInited() const { return Inited; }
  void Update(float deltaTime);
  void OnCannonShoot(Node& target);  // at once, whatever it does now

  CannonState State() const { return _cannonState; }
  Quat CalcTargetQuaternion() const;

 private:
  void CannonShoot();
  void OnProjectileHit(UnionFightProjectile& sender);

  static constexpr float cannonShootPrepareTime = 0.5f, restTime = 3, flightTime = 1;

  bool Inited = false;
  Handle<Node> _targetObj;
  std::vector<Handle<UnionFightProjectile>> _projectileCache;
  CannonState _cannonState = CannonState::None;
  float _attackPassTime = 0;
};
