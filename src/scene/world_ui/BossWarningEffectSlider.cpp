/*
 * Turns progress into the scale of a node or, for a rectangle, into a number on its material.
 * StartInit must run first, as it finds the node and keeps the scale and material that
 * UpdateSlider works with.
 */
#include "scene/world_ui/BossWarningEffectSlider.h"

#include "engine/looks/Material.h"
#include "engine/looks/MeshRenderer.h"
#include "engine/templates/Class.h"
#include "scene/level/ObjectData.h"

static Class<BossWarningEffectSlider> bossWarningEffectSliderEntry{"BossWarningEffectSlider"};

void BossWarningEffectSlider::StartInit(DamageAreaType type) {
  sliderType = type;
  const bool isKnown = bool(contrTarget);  // its scale is then no longer the authored one
  if (!(contrTarget = node.FindDeep("xiugai"))) return;
  if (!isKnown) originScale = contrTarget->LocalScale();
  auto* renderer = contrTarget->Get<MeshRenderer>();
  if (type == DamageAreaType::Rectangular && renderer) material = renderer->Material();
  UpdateSlider(0);
}

void BossWarningEffectSlider::UpdateSlider(float perValue) {
  constexpr float startValue = -1.2f, endValue = -0.06f;
  // Progress outside 0 to 1 is clamped. At 0.5 a rectangle's position is -0.63, and another shape
  // has half its authored scale.
  const float done = Clamp01(perValue);
  if (sliderType == DamageAreaType::Rectangular) return TestMaterial(std::lerp(startValue, endValue, done));
  if (contrTarget) contrTarget->SetLocalScale(originScale * done);
}

void BossWarningEffectSlider::ResetData() {
  if (contrTarget) contrTarget->SetLocalScale({});
}

void BossWarningEffectSlider::TestMaterial(float value) {
  if (material) material->SetNumber("_Position", value);
}
