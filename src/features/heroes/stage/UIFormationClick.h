#pragma once
#include "engine/templates/Ui.h"

// Answers a tap on the hero with an action, and each touch with a sparkle where the finger was.
class UIFormationClick : public Component {
 public:
  void OnUp(PointerEvent& event) override;
};
