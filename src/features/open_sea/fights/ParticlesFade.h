#pragma once
#include "engine/nodes/Component.h"

class Particles;

// Throttles all particles below its node.
class ParticlesFade : public Component {
 public:
  void InitParticlesList();
  void SetParticlesRateOverTime(float ratio);  // of what each had when the list was made

 private:
  struct ParticleAndRateOverTime {
    Handle<Particles> particle;
    float constant;
  };
  std::vector<ParticleAndRateOverTime> particleSystems;
};
