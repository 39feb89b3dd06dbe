#pragma once
#include "features/sea_treasure/views/STObjBehaviourBase.h"

enum class STUnitType { Player, Monster, Box };

// A ship or a chest on the treasure map. It decides, and its view shows. The server knows it by the place where it
// began, a row of TableHideTreasurePositionPool; the player's ship has none.
class STUnitBase : public Object {
 public:
  STUnitBase(STUnitType type, int positionId, STObjBehaviourBase& view)
      : unitType(type), PositionId(positionId), behaviourUnit(view) {}
  ~STUnitBase() override;  // its view goes with it

  const STUnitType unitType;
  const int PositionId;
  const Handle<STObjBehaviourBase> behaviourUnit;

  virtual void OnStart();     // once it is made as a whole
  virtual void OnUpdate() {}  // in each frame
  Vec3 Position() const { return behaviourUnit->GetPosition(); }
  float DistanceTo(const STUnitBase& other) const { return Distance(Position(), other.Position()); }

  // Ships fight side by side, and turn into that position while they do.
  void BeginBattle(const STUnitBase& enemy);
  void TurnBroadside();

 protected:
  // Sails `way`, or along the shore where that is in the way, and turns by at most so many degrees. Answers how far it
  // came.
  float Sail(const Vec3& way, float degrees, bool keepsSpeed);

 private:
  Vec3 shipBattleForward;
};
