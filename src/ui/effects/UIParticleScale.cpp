#include "ui/effects/UIParticleScale.h"

#include "engine/device/Screen.h"
#include "engine/looks/Particles.h"
#include "engine/templates/Class.h"

static Class<UIParticleScale> uiParticleScaleEntry{"UIParticleScale"};

void UIParticleScale::OnStart() {
  constexpr float usual = 16.f / 9.f;
  const float shape = static_cast<float>(TheScreen().width) / static_cast<float>(std::max(TheScreen().height, 1));
  if (shape >= usual) return;
  for (const Particles* particles : node.GetAllBelow<Particles>(true)) {
    particles->node.SetLocalScale(particles->node.LocalScale() * (shape / usual));
  }
}
