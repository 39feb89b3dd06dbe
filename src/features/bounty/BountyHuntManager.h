#pragma once
#include "base/Log.h"
#include "data/LoginData.h"

class Player;

// Wanted players, their arrest and their way to the prison.
class BountyHuntManager : public LoginData {
 public:
  static BountyHuntManager& Instance() { return Data<BountyHuntManager>(); }
  void Reset() override { ConvoyerModelId = BeConvoyerModelId = 0; }

  bool HandleBountyHuntPlayerClick(Player&) {  // whether the tap meant an arrest or a rescue
    NOT_BUILT("taps on wanted players");
    return false;
  }

  int ConvoyerModelId = 0, BeConvoyerModelId = 0;  // of the convoy that the player is in
};
