#include "features/auto_chess/views/ParticleUnscaledTime.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"

static Class<ParticleUnscaledTime> particleUnscaledTimeEntry{"ParticleUnscaledTime"};

void ParticleUnscaledTime::OnStart() {
  particleSystems.clear();
  for (Node* child : node.Children()) {
    if (auto* particles = child->Get<Particles>()) particleSystems.emplace_back(particles);
  }
}

// While time stands still the particles do too; they go on at their usual speed with it.
void ParticleUnscaledTime::OnFrame() {
  const float current = TheClock().scale;
  const float before = std::exchange(timeScale, current);
  if (current == before || current == 0) return;
  for (const auto& particles : particleSystems) {
    if (particles) particles->SetSpeed(before == 0 ? 1 : particles->Speed() * before / current);
  }
}
