#pragma once
#include "base/Callback.h"
#include "base/Handle.h"
#include "base/maths/Vectors.h"
#include "framework/core/FsmControllerBase.h"

class CommonAnimCurve;
class ShipRenderer;
class ShipUnit;

enum class ShipState { Idel, MoveState, FireTheHole };

struct MovePackage {
  Handle<CommonAnimCurve> cure{};  // the way and how long it takes
  Callback<void()> endCall{};
};
struct ShipFirePackage {
  Handle<ShipUnit> target{};
  Handle<CommonAnimCurve> fireData{};  // how the shot flies; its ends are those of the two ships
};
struct HitData {
  Handle<ShipUnit> hitter{};
  Vec3 hitPos{};
};

// The motions of a ship beside the board: it sails in or away, and fires at the other one.
class ShipBehaviourCtr : public FsmControllerBase<ShipState> {
 public:
  explicit ShipBehaviourCtr(ShipRenderer& render) : render(render) { InitState(); }
  void InitState() override;

  void SwitchMoveState(MovePackage move);
  void SwitchFireState(ShipFirePackage fire);

  ShipRenderer& render;
  MovePackage package;
  ShipFirePackage firePakage;
};
