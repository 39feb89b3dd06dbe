#pragma once
#include "features/formations/holders/ModeFormationData.h"

// The formation that defends the player's place in the arena.
class AreanDefensiveData : public ModeFormationData {
 public:
  static AreanDefensiveData& Instance() { return Data<AreanDefensiveData>(); }
};
