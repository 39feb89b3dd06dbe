/*
 * Copies the listed templates under the model's "root" when the state is entered and destroys the
 * copies when it is left, or earlier if a limited duration runs out first.
 */
#include "framework/effects/DravikBearProjectile.h"

#include "base/Clock.h"
#include "engine/bundles/FindAsset.h"
#include "engine/templates/Class.h"
#include "engine/templates/Template.h"

static Class<DravikBearProjectile> dravikBearProjectileEntry{"DravikBearProjectile"};

void DravikBearProjectile::OnStateEnter(Animator&, const AnimatorState&) {
  passTime = 0;
  for (const std::string& path : *particlePrefab) {
    const auto source = FindAsset<Template>(path);
    // A path without a template is passed over, and the others still show.
    if (!source) continue;
    Node& effect = Copy(*source, node.Find("root"));
    effect.SetLocalPosition({});
    effect.SetLocalRotation({});
    effect.SetLocalScale(Vec3::one);
    effect.SetActive(true);
    particleCache.emplace_back(effect);
  }
}

void DravikBearProjectile::OnStateStep(Animator&, const AnimatorState&) {
  if (!isLimitDuration) return;
  passTime += TheClock().delta;
  if (passTime >= duration) Clear();
}

void DravikBearProjectile::Clear() {
  // The cache is emptied as it is read, so leaving the state after the time ran out finds nothing
  // left to destroy.
  for (const auto& effect : std::exchange(particleCache, {})) {
    // The handle is empty if the copy has already gone, for instance with its model.
    if (effect) Destroy(effect.Get());
  }
}

template ClassInfo& ClassInfo::Of<DravikBearProjectile>();
