#pragma once
#include "engine/widgets/Button.h"

// Lies behind the open quick talk. A tap beside the phrases closes them, and still reaches what it was meant for.
class QuickTalkMask : public Component {
 public:
  void OnClick(PointerEvent& tap) override;
};
