#pragma once
#include "base/maths/TInt3.h"
#include "features/sea_treasure/units/STUnitBase.h"
#include "framework/core/FsmControllerBase.h"

class NavNode;
class STMonsterUnit;
class STPlayerUnit;
struct TableHideTreasurePositionPool;
namespace msg {
struct BoxInfo;
}

// Patrols chase whoever they see, and treasure ships flee. Corsairs and bosses mind their own business until a shell
// hits them.
enum class MonsterShipType { PatrolBoat, Treasurement, Corsair, Boss };
enum class MonsterShipState { Default, Cruise, Follow, Escape, Battling, Death };

class STMUnitStateController : public FsmControllerBase<MonsterShipState> {
 public:
  explicit STMUnitStateController(STMonsterUnit& unit) : Unit(unit) { STMUnitStateController::InitState(); }
  void InitState() override;

  STMonsterUnit& Unit;
};

// A ship that the client steers. The server hears only of the shells that hit, and decides the fights.
class STMonsterUnit : public STUnitBase {
 public:
  STMonsterUnit(const msg::BoxInfo& told, MonsterShipType shipType, const TableHideTreasurePositionPool& row,
                STObjBehaviourBase& view);

  const MonsterShipType shipType;
  const int ShipId;
  const float cruiseRedius, radarRedius, shellingRedius, battlingRedius;
  const Vec3 centerPos;  // it cruises around there
  const int64_t FightPower;
  const float Scale;
  float HpPercentage;  // 0 to 1
  // Seconds in which it overlooks the player, after a fight that came to nothing. The sea is built anew after each
  // battle, so patrols begin with them.
  static constexpr float WholeTruce = 5;
  float truce = shipType == MonsterShipType::PatrolBoat ? WholeTruce : 0;

  STMUnitStateController Fsm{*this};
  MonsterShipState State() const { return Fsm.GetCurrentStateType(); }
  bool IsSunk() const { return State() == MonsterShipState::Death; }
  void Sink();
  void SetMonsterHp(int hp);
  void MonsterFire();

  void OnStart() override;
  void OnUpdate() override { Fsm.UpdateState(); }

  // What its states do.
  bool SailTo(const TInt3& goal);  // a step on the way there; false where no way leads
  void FleeFrom(const STPlayerUnit& player);

 private:
  void TellPlayer(STMonsterUnit* now);

  const float MoveSpeed;
  static constexpr float RotateSpeed = 180;
  const NavNode* node = nullptr;
  TInt3 sailsTo;
  std::vector<TInt3> corners;  // ahead of her
};
