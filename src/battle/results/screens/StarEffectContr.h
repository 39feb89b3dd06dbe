#pragma once
#include "render/effects/OneShotObject.h"

// Lights so many stars, each after a burst of its own.
class StarEffectContr : public Component {
 public:
  void SetEffect(int count) { Run(Light(count)); }

 private:
  Routine Light(int count);

  UiList<OneShotObject> Star{this, "Star", 4};  // each holds its lit star
};
