/*
 * Scales particle emission against rates recorded once, so ratios don't compound: 40 set to 0 and
 * then to 1 is 40 again.
 */
#include "features/open_sea/fights/ParticlesFade.h"

#include "engine/looks/Particles.h"

void ParticlesFade::InitParticlesList() {
  particleSystems.clear();
  for (Node* child : node.Children()) {
    for (auto* particles : child->GetAllBelow<Particles>()) particleSystems.push_back({particles, particles->Rate()});
  }
}

void ParticlesFade::SetParticlesRateOverTime(float ratio) {
  for (const auto& [particles, constant] : particleSystems) {
    if (particles) particles->SetRate(constant * ratio);
  }
}
