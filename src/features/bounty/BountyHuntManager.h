#pragma once
#include "data/LoginData.h"

// Wanted players, their arrest and their way to the prison.
class BountyHuntManager : public LoginData {
 public:
  static BountyHuntManager& Instance() { return Data<BountyHuntManager>(); }
  void Reset() override { ConvoyerModelId = BeConvoyerModelId = 0; }

  int ConvoyerModelId = 0, BeConvoyerModelId = 0;  // of the convoy that the player is in
};
