#pragma once
#include "engine/templates/Ui.h"

// Whenever its node is shown, the children and the animator wait for `delayTime` seconds.
class Delay : public Component {
 public:
  Setting<float> delayTime{this, "delayTime"};
  void OnEnable() override;

 private:
  void Show() { Switch(true); }
  void Switch(bool on) const;
};
