/*
 * Keeps the ships, with a handle to the player's own.
 */
#pragma once
#include "scene/objects/GameObjManager.h"
#include "scene/objects/ShipObj.h"

class GameShipObjManger : public GameObjManagerOf<GameShipObjManger, ShipObj> {
 public:
  Handle<ShipObj> PlayerShip;
};
