#pragma once
#include "base/Log.h"

// The fights for a score in the secret place.
struct SecretPlaceFight {
  static void ShowGroupConditionDesc() { NOT_BUILT("the conditions of the secret place"); }
};
