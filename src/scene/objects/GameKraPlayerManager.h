/*
 * Holds the player's own ship and steers it; without a ship, an order is dropped and onArrival is
 * not called.
 */
#pragma once
#include "scene/objects/GameObjManager.h"
#include "scene/objects/KraShip.h"

class GameKraPlayerManager : public GameObjManagerOf<GameKraPlayerManager, KraPlayer> {
 public:
  Handle<KraPlayer> PlayerObj;  // the player's own ship

  void SetPlayerAutoPath(const TInt3& destination, Callback<void()> onArrival = {}) {
    if (PlayerObj) PlayerObj->AutoPathTo(destination, std::move(onArrival));
  }
};
