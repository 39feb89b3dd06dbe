#pragma once
#include <deque>

#include "features/sea_treasure/units/STMonsterUnit.h"

class STPlayerUnit;
class STPlayerUnitBehaviour;
struct TableHideTreasureShipPool;

enum class PlayerShipState { Default, Moving, Motionless, Battling, Death };
enum class OperationStatus { Cannonade, Battle, Plunder };  // what the player may do next

class STPUnitStateController : public FsmControllerBase<PlayerShipState> {
 public:
  explicit STPUnitStateController(STPlayerUnit& unit) : Unit(unit) { STPUnitStateController::InitState(); }
  void InitState() override;

  STPlayerUnit& Unit;
};

// The player's ship on the treasure map. It is steered here; fights, hits and rewards are the server's.
class STPlayerUnit : public STUnitBase {
 public:
  STPlayerUnit(const Vec3& place, int hp, int maxHp, const TableHideTreasureShipPool& row, STPlayerUnitBehaviour& view);

  const int ShipId;
  const float MoveSpeed, radarRedius, shellingRedius, battlingRedius;
  const bool CanBeFound;  // else patrols and treasure ships overlook her
  const int64_t FightPower;
  static constexpr float RotateSpeed = 360;

  STPUnitStateController Fsm{*this};
  PlayerShipState State() const { return Fsm.GetCurrentStateType(); }
  bool IsSunk() const { return State() == PlayerShipState::Death; }
  bool IsFree() const { return State() == PlayerShipState::Moving || State() == PlayerShipState::Motionless; }
  void OnStart() override;
  void OnUpdate() override { Fsm.UpdateState(); }

  // The stick.
  void Steer(const Vec3& direction);
  void LetGo();
  void SailTo(const Vec3& place, Callback<void()> arrived = {});  // unless the player touches the stick
  float PlayerMove();                                             // by one frame; answers how far

  // The buttons.
  OperationStatus CheckOperationStatus();
  void OnStartFire();
  void OnStartBattle() { StartFight(OperationStatus::Battle); }
  void OnStartPluncher() { StartFight(OperationStatus::Plunder); }

  STMonsterUnit* targetUnit() const { return _targetUnit; }
  void Select(STMonsterUnit* unit);              // also tells of a change in him
  void SetTargetUnit(STMonsterUnit& unit);       // that the player has tapped, if it is in reach
  std::deque<Handle<STMonsterUnit>> EnemyQueue;  // who waits to fight her; the oldest first

  int CurrentHp() const { return _currentHP; }
  float HpPart() const { return _maxHp > 0 ? Clamp01(static_cast<float>(_currentHP) / _maxHp) : 0; }
  std::string HpText() const { return fmt::format("{}/{}", _currentHP, _maxHp); }
  void SetPlayerHp(int hp, int maxHp);  // without any she sinks
  void OnPlayerRevive(const Vec3& place, int hp, int maxHp);
  void EndBattle();  // whoever waits comes next

  bool IsMoving = false;  // the stick is held

 private:
  void AutoSelectTargetUnit(OperationStatus opera);
  void StartFight(OperationStatus opera);
  void FollowCourse();

  const Handle<STPlayerUnitBehaviour> unitPBehaviour;
  Handle<STMonsterUnit> _targetUnit;
  Vec3 MoveDirection;
  std::vector<TInt3> course;  // the corners ahead of her, where she steers herself
  Callback<void()> onArrival;
  int _currentHP, _maxHp;
};
