/*
 * Makes a shell, throws it in an arc and ends it when it arrives. After CreateUnionFightProjectile
 * the caller sets the effect ids and the position, then calls Shoot; Hit tells the caller and
 * destroys the node.
 */
#include "features/union_fight/views/cannons/UnionFightProjectile.h"

#include "features/union_fight/managers/UnionFightManager.h"
#include "framework/effects/CommonEffectManager.h"

UnionFightProjectile& UnionFightProjectile::CreateUnionFightProjectile() {
  const auto* fight = UnionFightManager::Instance();
  Node& node = MakeNode("UnionFightProjectile", fight ? &fight->node : nullptr);
  node.SetName(fmt::format("UnionFightProjectile_{}", node.Serial()));
  node.SetLocalPosition(Vec3::one * 10000);  // out of sight, until it is placed
  return node.Add<UnionFightProjectile>();
}

// It leaves the muzzle upwards, and comes down on the sea.
ShellFlight::Arc UnionFightProjectile::ThrownUp(float height, float duration) {
  constexpr float v0 = 3;
  // Chosen so that the height is 0 at the end, which needs a duration above 0. Height 2 and 1
  // second give a fall of 5: halfway the shell is at 2 + 1.5 - 1.25 = 2.25, at the end at 2 + 3 -
  // 5 = 0.
  const float fall = (height + v0 * duration) / (duration * duration);
  return [=](const Vec3& from, const Vec3& to, float progress) {
    const float passed = progress * duration;
    Vec3 place = Lerp(from, to, progress);
    place.y = height + v0 * passed - fall * passed * passed;
    return place;
  };
}

void UnionFightProjectile::Shoot(Node* target, float duration, Notice onHit) {
  _onHitCallback = std::move(onHit);
  _proCommonEffect = CommonEffectManager::Instance().PlayEffectImmediate(_projectileEffectId, &node);
  const float height = target ? node.Position().y - target->Position().y : 0;
  ShellFlight::Shoot({.target = target,
                      .aim = target ? Vec3() : node.Position(),
                      .seconds = duration,
                      .arc = ThrownUp(height, duration),
                      .arrived = {this, &UnionFightProjectile::Hit}});
}

void UnionFightProjectile::Hit() {
  const Handle<UnionFightProjectile> self(this);
  _onHitCallback(*this);
  // The callback may have destroyed this shell already; the handle tells.
  if (self) UnInit();
}

void UnionFightProjectile::UnInit() {
  if (_proCommonEffect) _proCommonEffect->Clear();
  Destroy(&node);
}
