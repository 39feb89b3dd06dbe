#pragma once
#include "render/ocean/OceanSystem.h"

// Lets its node ride the waves. Whoever adds it names the ocean before its first frame.
class OceanBuoyancy : public Component {
 public:
  Setting<float> buoyanceDraft{this, "buoyanceDraft", 0.15f};
  Links<Handle<OceanSystem>> oceanSystem{this, "oceanSystem"};

  void OnStart() override;
  void OnDestroy() override;

 private:
  std::shared_ptr<BuoyancyData> buoyancyData;
};
