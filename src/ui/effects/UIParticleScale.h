#pragma once
#include "engine/nodes/Component.h"

// Makes the effects below it smaller on screens that are narrower than 16:9.
class UIParticleScale : public Component {
 public:
  void OnStart() override;
};
