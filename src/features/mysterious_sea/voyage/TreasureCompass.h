#pragma once
#include "base/maths/Vectors.h"
#include "protocol/mysterious_sea.h"

class Player;

float AngleOnGround(Vec3 from, Vec3 to);  // 0 to 180 degrees, however high either is

// What the player steers in the scenes of the mysterious sea: their ship, or on an island their character. None between
// two scenes.
Player* Explorer();
bool IfInSea();
bool IsOnVoyage();  // there, or on one of its islands

// Points the way to a treasure by an arrow over the player's ship, and opens it once they stand before it.
class TreasureCompass {
 public:
  msg::Ref<msg::MSeaTreasureInfo> TreasureInfo;  // none: there is nothing to point at
  Vec3 CurrentIslandPos;

  void StartCompass();
  void UpdateCompass();
  void EndCompass();

 private:
  bool IsSameScene() const;
  Vec3 CompassDirection() const;
};
