// What a monster ship does in each of its states.
#include <numbers>

#include "base/Clock.h"
#include "base/Random.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "features/sea_treasure/views/STShipBehaviour.h"
#include "framework/effects/CommonEffectManager.h"
#include "scene/navigation/PathUtil.h"

using enum MonsterShipType;

namespace {
// No state keeps a pointer to the player. Player asks the manager at each call, so null has to be
// expected in every frame.
class STMUnitState : public FsmStateBase<MonsterShipState> {
 public:
  using FsmStateBase::FsmStateBase;

 protected:
  using enum MonsterShipState;
  STMonsterUnit& Unit() const { return Controller<STMUnitStateController>().Unit; }
  static STPlayerUnit* Player() { return STUnitManager::Instance().GetPlayerUnit(); }
  void SwitchTo(MonsterShipState next) { controller.SwitchState(next); }  // this one may be gone afterwards
};

class STMUnitStateCruise : public STMUnitState {
 public:
  using STMUnitState::STMUnitState;
  void Enter() override { GetCruiseTargetPos(); }

  // She sails first and looks for the player afterwards, so a truce blinds her without stopping
  // her. A new point is drawn once she has arrived or no way leads there.
  void Update() override {
    if (!Unit().SailTo(targetPos) || TInt3(Unit().Position()).IsEqualXZ(targetPos)) GetCruiseTargetPos();
    if (Unit().truce > 0) {
      Unit().truce -= TheClock().delta;
      return;
    }
    const auto* player = Player();
    // A player at exactly radarRedius is still seen. Corsair and Boss match neither type below and
    // go on cruising.
    if (!player || !player->CanBeFound || player->IsSunk() || Unit().DistanceTo(*player) > Unit().radarRedius) return;
    if (Unit().shipType == Treasurement) return SwitchTo(Escape);
    if (Unit().shipType == PatrolBoat) SwitchTo(Follow);
  }

 private:
  void GetCruiseTargetPos() {
    const float angle = Random::Float(0, 2 * std::numbers::pi_v<float>);
    // The square root spreads the points evenly over the disc: half the radius encloses a quarter
    // of the area, and a draw of 0.25 gives just that half.
    const float distance = std::sqrt(Random::Float()) * Unit().cruiseRedius;
    targetPos = TInt3(Unit().centerPos + Vec3{std::sin(angle), 0, std::cos(angle)} * distance);
    // A point off the walkable area is given up for the centre, not drawn again.
    if (!PathUtil::Instance().InWalkableArea(targetPos)) targetPos = TInt3(Unit().centerPos);
  }

  TInt3 targetPos;
};

class STMUnitStateFollow : public STMUnitState {
 public:
  using STMUnitState::STMUnitState;

  // With radar, shelling and battling radii of 12, 8 and 3, a player at 10 is only chased, at 6
  // also shelled, and at 3 attacked. Beyond 12 the ship goes back to cruising.
  void Update() override {
    auto* player = Player();
    if (!player || player->IsSunk()) return SwitchTo(Cruise);
    const float distance = Unit().DistanceTo(*player);
    if (distance > Unit().radarRedius) return SwitchTo(Cruise);
    if (distance <= Unit().battlingRedius) return Attack(*player);
    if (distance <= Unit().shellingRedius) FireNowAndThen();
    Unit().SailTo(TInt3(player->Position()));
  }

 private:
  // The first call fires at once, since attackCd starts at 0. In frames of half a second, four
  // calls then count 2 down to 0 and the fifth fires.
  void FireNowAndThen() {
    if (attackCd > 0) {
      attackCd -= TheClock().unscaledDelta;
      return;
    }
    Unit().MonsterFire();
    attackCd = 2;
  }

  // Who comes while she fights another waits beside her.
  void Attack(STPlayerUnit& player) {
    // This has to come before the player's switch: her Battling state takes its enemy from the
    // queue on entering, and falls back to Motionless if it finds none.
    player.EnemyQueue.emplace_back(Unit());
    SwitchTo(Battling);
    if (player.State() != PlayerShipState::Battling) player.Fsm.SwitchState(PlayerShipState::Battling);
  }

  float attackCd = 0;  // seconds; it stands still out of range
};

class STMUnitStateEscape : public STMUnitState {
 public:
  using STMUnitState::STMUnitState;

  void Update() override {
    const auto* player = Player();
    if (!player || Unit().DistanceTo(*player) > Unit().radarRedius) return SwitchTo(Cruise);
    Unit().FleeFrom(*player);
  }
};

class STMUnitStateBattling : public STMUnitState {
 public:
  using STMUnitState::STMUnitState;

  void Enter() override {
    if (const auto* player = Player()) Unit().BeginBattle(*player);
    if (Unit().shipType == PatrolBoat || Unit().shipType == Corsair) Unit().behaviourUnit->ShowBattle();
  }
  void Update() override { Unit().TurnBroadside(); }
  void Leave() override { CommonEffectManager::Instance().Clear(); }
};

class STMUnitStateDeath : public STMUnitState {
 public:
  using STMUnitState::STMUnitState;

  void Enter() override {
    // The view calls this later, when the unit may already have been destroyed, by ClearUnit for
    // instance. The handle shows whether it is still there.
    const auto gone = [unit = Handle(Unit())] {
      if (unit) STUnitManager::Instance().DestroyMonsterUnit(*unit);
    };
    auto* view = dynamic_cast<STShipBehaviour*>(Unit().behaviourUnit.Get());
    if (!view) return;
    if (Unit().shipType == Treasurement) {
      view->ships.FadeOut(0.5f, gone);
    } else {
      view->PlayDeathAnimation(3, gone);
    }
  }
};
}

void STMUnitStateController::InitState() {
  using enum MonsterShipState;
  FsmControllerBase::InitState();
  AddState<STMUnitStateCruise>(Cruise);
  AddState<STMUnitStateBattling>(Battling);
  AddState<STMUnitStateDeath>(Death);
  AddState<STMUnitStateEscape>(Escape);
  AddState<STMUnitStateFollow>(Follow);
}
