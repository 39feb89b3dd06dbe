/*
 * Drives a ship through standing, moving along a curve and firing at another ship. The controller
 * stores a request and switches, and the new state takes the request over in Enter. Moving and
 * firing both return to Idel by themselves and only then report: a move calls its callback, a shot
 * calls OnHit on its target. A move that is cut short drops its callback, and a shot that is cut
 * short hits nothing.
 */
#include "features/auto_chess/motions/ShipBehaviourCtr.h"

#include "base/Clock.h"
#include "features/auto_chess/field/ShipUnit.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/ShipRenderer.h"
#include "features/ships/yard/ShipModelKit.h"
#include "framework/effects/CommonEffectManager.h"
#include "render/tools/CommonAnimCurve.h"

namespace {
class ShipMotion : public FsmStateBase<ShipState> {
 public:
  using FsmStateBase::FsmStateBase;

 protected:
  ShipBehaviourCtr& Ctr() const { return Controller<ShipBehaviourCtr>(); }
  ShipRenderer& Ship() const { return Ctr().render; }
};

class ShipIdleState : public ShipMotion {
 public:
  using ShipMotion::ShipMotion;
  void Enter() override {
    // The model kit may not be there, and then the ship enters this state without an animation.
    if (auto* kit = Ship().GetShipModelKit()) kit->PlayAnimation("stand", false);
  }
};

class ShipMoveState : public ShipMotion {
 public:
  using ShipMotion::ShipMotion;

  void Enter() override {
    move = std::exchange(Ctr().package, {});
    eplose = 0;
    // The start of the curve serves as the previous place, so the first step already has a
    // direction.
    lastPos = GetPos(0);
    CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::AC_150_zizouqi_chuanshenshuilang,
                                                        &Ship().node);
  }

  void Update() override {
    eplose += TheClock().unscaledDelta;
    // A move without a curve arrives on the first Update and leaves the ship where it is. The test
    // stands before the division, so progress stays within 1: for a time of 2 seconds, 2.0 gives 1
    // and 2.1 ends the move.
    if (!move.cure || eplose > move.cure->AnimRealTime) {
      // Leave resets the whole package, so the callback is saved before the switch.
      const auto arrived = std::exchange(move.endCall, {});
      Ctr().SwitchState(ShipState::Idel);
      return arrived();  // last, since it may take the ship away
    }
    const Vec3 position = GetPos(eplose / move.cure->AnimRealTime);
    Ship().node.SetPosition(position);
    const Vec3 astern = lastPos - position;  // ship models look back
    // A step from x = 1 to x = 3 gives -2, which turns the model's back to its course. A step that
    // goes nowhere has no direction, and the old heading stays.
    if (astern != Vec3()) Ship().node.SetForward(astern);
    lastPos = position;
  }

  void Leave() override { move = {}; }

 private:
  Vec3 GetPos(float progress) const { return move.cure ? move.cure->EvaluatePosition(progress) : Vec3(); }

  MovePackage move;
  float eplose = 0;
  Vec3 lastPos;
};

// A flash at the muzzle and a shot that flies over to the other ship.
class ShipFireState : public ShipMotion {
 public:
  using ShipMotion::ShipMotion;

  void Enter() override {
    firePakage = std::exchange(Ctr().firePakage, {});
    state = BulletState::Fire;
    epolse = 0;
    // Both ends are fixed on entry, so a ship that moves during the flight does not bend the shot.
    from = At(Ship(), [](const ShipUnit& ship) {
      return UtilityHelper::GetShipModelFireOffset(ship.ShipModelId(), ship.IsLeft());
    });
    const ShipRenderer* target = firePakage.target ? firePakage.target->shipRenderer.Get() : nullptr;
    // A target without a renderer has no place to aim at, so the shot ends where it starts, though
    // OnHit is still called.
    to = target
             ? At(*target, [](const ShipUnit& ship) { return UtilityHelper::GetShipModelHitPos(ship.ShipModelId()); })
             : from;
    // Both bones are placed before Fire hangs the effects on them, or the flash would appear at
    // the place of an earlier shot.
    Ship().FireBone().SetPosition(from);
    Ship().BulletBone().SetPosition(from);
  }

  void Update() override {
    // The flight's clock stands still in this phase, so a bullet that loads slowly still flies its
    // whole way.
    if (state == BulletState::Fire) return Fire();
    epolse += TheClock().unscaledDelta;
    const float flight = firePakage.fireData ? *firePakage.fireData->AnimRealTime : 0;
    // Without a curve the flight is 0 and this test fails, which keeps GetPos from using a missing
    // curve; the hit then comes at once.
    if (epolse < flight) return Ship().BulletBone().SetPosition(GetPos(epolse / flight));
    // Target and hit are collected before the switch, so that OnHit runs last, with the effects
    // already cleared by Leave.
    const Handle<ShipUnit> target = firePakage.target;
    const HitData hit{.hitter = Ship().Ship(), .hitPos = to};
    Ctr().SwitchState(ShipState::Idel);
    if (target) target->OnHit(hit);
  }

  void Leave() override {
    // The pointers are emptied as well as the effects cleared: Fire starts new effects only while
    // bullet is empty, so a leftover would rob the next shot of its own.
    for (const auto& effect : {std::exchange(fire, {}), std::exchange(bullet, {})}) {
      if (effect) effect->Clear();
    }
  }

 private:
  enum class BulletState { Fire, Fly };

  void Fire() {
    // The effects start on the first call; later calls only ask whether the bullet is playing yet.
    if (!bullet) {
      auto& effects = CommonEffectManager::Instance();
      fire = effects.PlayEffectImmediate(CommonEffectResId::AC_Ship_Fire, &Ship().FireBone());
      bullet = effects.PlayEffectImmediate(CommonEffectResId::AC_Ship_Fire_Bullet, &Ship().BulletBone());
    }
    // A shot whose looks fail to load flies unseen.
    if (bullet->GetCommonEffectStatus() >= CommonEffectStatus::Playing) state = BulletState::Fly;
  }

  static Vec3 At(const ShipRenderer& ship, Vec3 (*offsetOf)(const ShipUnit&)) {
    // The offset is relative to the ship, and the node turns it into a place in the world. A
    // renderer without a ship gives its own position.
    return ship.Ship() ? ship.node.ToWorld(offsetOf(*ship.Ship())) : ship.node.Position();
  }

  // The curve is shared, and gets its ends from each shot.
  Vec3 GetPos(float progress) const {
    CommonAnimCurve& curve = *firePakage.fireData;
    curve.startPos = from;
    curve.endPos = to;
    return curve.EvaluatePosition(progress);
  }

  ShipFirePackage firePakage;
  BulletState state = BulletState::Fire;
  float epolse = 0;
  Vec3 from, to;
  std::shared_ptr<CommonEffect> fire, bullet;
};
}

void ShipBehaviourCtr::InitState() {
  // The base comes first, then each state that the requests below and the ends of motions switch
  // to.
  FsmControllerBase::InitState();
  AddState<ShipIdleState>(ShipState::Idel);
  AddState<ShipMoveState>(ShipState::MoveState);
  AddState<ShipFireState>(ShipState::FireTheHole);
}

void ShipBehaviourCtr::SwitchMoveState(MovePackage move) {
  package = std::move(move);
  SwitchState(ShipState::MoveState);
}
void ShipBehaviourCtr::SwitchFireState(ShipFirePackage fire) {
  // Stored before the switch, because Enter takes the shot from here.
  firePakage = std::move(fire);
  SwitchState(ShipState::FireTheHole);
}
