// What the player's ship does in each of its states.
#include "base/Clock.h"
#include "features/sea_treasure/map/STCommonMethod.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "features/sea_treasure/units/STPlayerUnit.h"
#include "features/sea_treasure/views/STPlayerUnitBehaviour.h"
#include "framework/effects/CommonEffectManager.h"
#include "network/Talk.h"
#include "story/dialogs/DialogHelper.h"

namespace {
class STPUnitState : public FsmStateBase<PlayerShipState> {
 public:
  using FsmStateBase::FsmStateBase;

 protected:
  using enum PlayerShipState;
  STPlayerUnit& Unit() const { return Controller<STPUnitStateController>().Unit; }
  void SwitchTo(PlayerShipState next) { controller.SwitchState(next); }
};

class STPUnitStateMotionless : public STPUnitState {
 public:
  using STPUnitState::STPUnitState;
  // Enemies may have queued up before she came to rest. They get their fight at once, not at the
  // next frame.
  void Enter() override {
    if (!Unit().EnemyQueue.empty()) SwitchTo(Battling);
  }
};

// She is under way for a little longer than the stick is held.
class STPUnitStateMoving : public STPUnitState {
 public:
  using STPUnitState::STPUnitState;
  void Enter() override { stateSwitchingTime = longest; }

  // While she is steered she sails. After that two seconds must run out before she counts as
  // motionless, and steering again within them simply carries on.
  void Update() override {
    if (Unit().IsMoving) return Sail();
    stateSwitchingTime -= TheClock().delta;
    if (stateSwitchingTime > 0) return;
    stateSwitchingTime = longest;
    SwitchTo(Motionless);
  }

 private:
  static constexpr float longest = 2, reportEvery = 5;  // seconds; units of the way

  void Sail() {
    sailingDistance += Unit().PlayerMove();
    if (sailingDistance <= reportEvery) return;
    stateSwitchingTime = longest;
    // The rest is kept for the next report: after 5.3 units one report goes out and 0.3 remain.
    // Setting it to 0 would let the reports drift apart.
    sailingDistance -= reportEvery;
    SeaTreasureCtrl::Instance().TellPosition(Unit().Position());
  }

  float stateSwitchingTime = longest, sailingDistance = 0;
};

class STPUnitStateBattling : public STPUnitState {
 public:
  using STPUnitState::STPUnitState;

  void Enter() override {
    // Drops the stick and any course, so that she does not sail on by herself after the fight.
    Unit().LetGo();
    STCommonMethod::BreakSearch();
    auto& enemies = Unit().EnemyQueue;
    battleTarget = nullptr;
    // The queue holds handles, and a ship may have been destroyed while she waited. Such empty
    // entries are skipped.
    while (!battleTarget && !enemies.empty()) {
      battleTarget = enemies.front();
      enemies.pop_front();
    }
    // The queue is empty by now, so Motionless does not send her straight back here.
    if (!battleTarget) return SwitchTo(Motionless);
    Unit().BeginBattle(*battleTarget);
    const auto type = battleTarget->shipType;
    if (type == MonsterShipType::PatrolBoat || type == MonsterShipType::Corsair) Unit().behaviourUnit->ShowBattle();
    const int place = battleTarget->PositionId;
    // The routine gets the place as a number and so does not depend on the enemy still being
    // there. It is kept in asking so that Leave can stop it.
    asking = Unit().behaviourUnit->Run(type == MonsterShipType::Treasurement ? PlunderPrey(place) : Fight(place));
  }

  void Update() override { Unit().TurnBroadside(); }

  // A ship that nobody fights any longer sails on, and gives the player time to do so too.
  void Leave() override {
    // Otherwise a routine still waiting could call EndBattle later and break off the next fight.
    asking.Stop();
    const auto left = std::exchange(battleTarget, nullptr);
    // A ship that was sunk is in Death by now and must stay there. The truce is set before the
    // switch, or a patrol could give chase again in her first frame of cruising.
    if (left && left->State() == MonsterShipState::Battling) {
      left->truce = STMonsterUnit::WholeTruce;
      left->Fsm.SwitchState(MonsterShipState::Cruise);
    }
    CommonEffectManager::Instance().Clear();
  }

 private:
  // The result comes a moment after the reply, if no battle begins. Without either the ships part.
  Routine Fight(int positionId) {
    constexpr float longestWait = 5;
    // A failed request ends the battle at once, a successful one after five seconds, unless Leave
    // stops the routine before.
    if (co_await Ask(msg::CSHideTreasureFight{.positionId = positionId})) co_await Seconds(longestWait);
    Unit().EndBattle();
  }
  Routine PlunderPrey(int positionId) {
    constexpr int plunderTalk = 99991;
    DialogHelper::OpenDialog(plunderTalk);
    // The wait below is over as soon as no dialog is open, so this one gets half a second before
    // the first look.
    co_await Seconds(0.5f);
    co_await Until([] { return !DialogHelper::IsDialogOpen(); });
    if (!co_await Ask(msg::CSHideTreasurePlunder{.positionId = positionId})) Unit().EndBattle();
  }

  Handle<STMonsterUnit> battleTarget;
  Running asking;
};

class STPUnitStateDeath : public STPUnitState {
 public:
  using STPUnitState::STPUnitState;
  void Enter() override {
    Unit().LetGo();
    STCommonMethod::BreakSearch();
    // The queue is emptied before the loop, so the switches cannot disturb what is being walked
    // through, and a revived ship finds no old enemies in Motionless.
    for (const auto& enemy : std::exchange(Unit().EnemyQueue, {})) {
      if (enemy && !enemy->IsSunk()) enemy->Fsm.SwitchState(MonsterShipState::Cruise);
    }
    Unit().Select(nullptr);
    dynamic_cast<STShipBehaviour&>(*Unit().behaviourUnit).PlayDeathAnimation(3);
  }
};
}

void STPUnitStateController::InitState() {
  using enum PlayerShipState;
  FsmControllerBase::InitState();
  AddState<STPUnitStateMotionless>(Motionless);
  AddState<STPUnitStateMoving>(Moving);
  AddState<STPUnitStateBattling>(Battling);
  AddState<STPUnitStateDeath>(Death);
}
