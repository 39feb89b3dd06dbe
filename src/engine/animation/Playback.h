#pragma once
#include "engine/templates/Ui.h"

// What moves on in the frame's animation step, while it is active.
class Playback : public Component {
 public:
  virtual void Step() = 0;

  void OnEnable() override;
  void OnDisable() override;
};
