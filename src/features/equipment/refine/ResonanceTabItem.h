#pragma once
#include "engine/nodes/Component.h"

// A level of resonance, which no piece reaches so far.
class ResonanceTabItem : public Component {
 public:
  void Setup(int /*resonanceId*/, int /*refineLevel*/, int /*resonanceLevel*/) {}
};
