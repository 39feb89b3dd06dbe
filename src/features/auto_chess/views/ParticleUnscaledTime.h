#pragma once
#include "engine/looks/Particles.h"

// Keeps the particles directly below its node at their own pace, however fast the game runs.
class ParticleUnscaledTime : public Component {
 public:
  void OnStart() override;
  void OnFrame() override;

 private:
  float timeScale = 1;  // the last one that was seen
  std::vector<Handle<Particles>> particleSystems;
};
