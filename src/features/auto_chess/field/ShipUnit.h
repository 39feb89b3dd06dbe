#pragma once
#include "base/Callback.h"
#include "base/maths/Vectors.h"

class CommonAnimCurve;
class PlayerEntity;
class ShipRenderer;
struct HitData;

// A player's ship beside the board.
class ShipUnit : public Object {
 public:
  ShipUnit(int shipId, const Vec3& position, PlayerEntity& player);

  const int shipId;
  const Vec3 position;
  const Handle<PlayerEntity> player;
  Handle<ShipRenderer> shipRenderer;

  int ShipModelId() const;  // of the usual ship, if no table knows this one
  bool IsLeft() const;      // it is the ship of the player who is watched

  void FireTheHole(ShipUnit* target, CommonAnimCurve* cure);
  void AutoPath(CommonAnimCurve* aniCurve, Callback<void()> onAutoPathEnd);
  void OnHit(const HitData& hit);

  void ConnectRenderer(ShipRenderer* renderer);
  void DisconnectRenderer();
  std::string ToString() const;
};
