#pragma once
#include "base/Handle.h"
#include "scene/movers/ShellFlight.h"

class KraShipObj;

// A cannonball on its way to a ship of the open sea. Where it comes down it lies for a moment before it goes off; if
// the ship has gone by then, nothing does.
class CannonballLife : public Component {
 public:
  void PlayCannonball(const Vec3& start, KraShipObj& target, float damage);

 private:
  Routine Burst();

  Needs<ShellFlight> flight{this};
  Handle<KraShipObj> m_targetObj;
  float damageValue = 0;
};
