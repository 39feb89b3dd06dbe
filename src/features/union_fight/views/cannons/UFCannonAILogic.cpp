/*
 * Drives a cannon through its states, one step for each Update. From Alert, where it sweeps,
 * OnCannonShoot sends it to AttackPrepare; after 0.5 seconds of aiming it fires in the next
 * Update, rests for 3 seconds and sweeps again. Shells in flight are kept in a list until they
 * hit, so UnInit can end them.
 */
#include "features/union_fight/views/cannons/UFCannonAILogic.h"

#include "framework/effects/CommonEffectManager.h"

void UFCannonAILogic::UnInit() {
  if (!std::exchange(Inited, false)) return;
  // The list is emptied before the shells end, so nothing that happens meanwhile can change the
  // list being walked.
  for (const auto& shell : std::exchange(_projectileCache, {})) {
    if (shell) shell->UnInit();
  }
}

void UFCannonAILogic::OnCannonShoot(Node& target) {
  _cannonState = CannonState::AttackPrepare;
  _targetObj = target;
  _attackPassTime = 0;
}

void UFCannonAILogic::Update(float deltaTime) {
  using enum CannonState;
  if (!Inited) return;
  switch (_cannonState) {
    case None: _cannonState = Alert; break;
    case Alert:
      if (_cannonObj) {
        const Quat turn = Quat::AngleAxis(_rotateSpeed * deltaTime, Vec3::forward);
        _cannonObj->SetLocalRotation(Normalize(_cannonObj->LocalRotation() * turn));
      }
      break;
    case AttackPrepare: {
      _attackPassTime += deltaTime;
      const Quat aimed = CalcTargetQuaternion();
      const bool isReady = _attackPassTime >= cannonShootPrepareTime;
      if (_cannonObj) {
        // Each frame closes part of the gap, a tenth at 0.02 seconds; when the time is up the
        // cannon snaps to the exact aim.
        _cannonObj->SetLocalRotation(isReady ? aimed : Lerp(_cannonObj->LocalRotation(), aimed, deltaTime * 5));
      }
      if (isReady) _cannonState = Attack;
      break;
    }
    case Attack:
      CannonShoot();
      _cannonState = AttackAfter;
      _attackPassTime = 0;
      break;
    case AttackAfter:
      _attackPassTime += deltaTime;
      if (_attackPassTime >= restTime) _cannonState = Alert;
      break;
  }
}

Quat UFCannonAILogic::CalcTargetQuaternion() const {
  constexpr float CannonTopAngleOffset = -137;  // the models' cannons point there at rest
  if (!_targetObj || !_cannonObj) return {};
  const Vec3 way = _targetObj->Position() - _cannonObj->Position();
  // A target along +x is at 90 degrees and gives 90 - 137 = -47. One along -x gives -90 - 137 =
  // -227, which is brought back to 133.
  const float angle = ToDegrees(std::atan2(way.x, way.z)) + CannonTopAngleOffset;
  return Quat::Euler(0, 0, angle < -180 ? angle + 360 : angle);
}

void UFCannonAILogic::CannonShoot() {
  CommonEffectManager::Instance().PlayEffectImmediate(_shootEffectId, _cannonObj);
  auto& shell = UnionFightProjectile::CreateUnionFightProjectile();
  shell._projectileEffectId = _projectileEffectId;
  shell._beHitEffectId = _beHitEffectId;
  const Node* muzzle = _projAnchorObj ? _projAnchorObj.Get() : _cannonObj.Get();
  if (muzzle) shell.node.SetPosition(muzzle->Position());
  _projectileCache.emplace_back(shell);
  // The effect ids and the position must be set by now, as Shoot reads them. If the target has
  // gone, the shell comes down where it started.
  shell.Shoot(_targetObj, flightTime, {this, &UFCannonAILogic::OnProjectileHit});
  _onShootCallback(shell);
}

void UFCannonAILogic::OnProjectileHit(UnionFightProjectile& sender) {
  // Forgotten before the callback runs, so an UnInit from there does not end this shell as well.
  std::erase(_projectileCache, Handle(sender));
  _onHitCallback(sender);
}
