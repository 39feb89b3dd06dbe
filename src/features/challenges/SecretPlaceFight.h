#pragma once
#include "base/Log.h"
#include "protocol/Enumerations.h"

// The fights for a score in the secret place.
struct SecretPlaceFight {
  static inline msg::SecretPlaceState secretState{};  // of the season

  static void ShowGroupConditionDesc() { NOT_BUILT("the conditions of the secret place"); }
};
