#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"

// A bar of experience that runs full once for each level gained.
class LevelUpFlashSlider : public Component {
 public:
  void SetFlashToPerCent(float /*percent*/) { NOT_BUILT("a bar that flashes"); }
  void SetToPercent(float /*from*/, float /*percent*/, int /*times*/, Callback<void()> /*finished*/,
                    Callback<void()> /*reachedEnd*/) {
    NOT_BUILT("a bar that runs full for each level");
  }
};
