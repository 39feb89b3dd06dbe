#pragma once
#include "engine/templates/Ui.h"

// The captain on a ladder's page answers a tap with a line, and the finger leaves a sparkle.
class LadderModelClick : public Component {
 public:
  void OnUp(PointerEvent& event) override;
};
