#pragma once
#include "base/maths/Vectors.h"
#include "base/Object.h"

class Monster;
struct MonsterAIData0;

enum class MonsterAIState { None, Rest, Move, Purse, Hold, BackBorn, Stand, worlkInline, worlkInLoop };

// What a level's monster does by itself: it strolls, patrols or is escorted, and runs after a player who comes near.
class MonsterAIFSM0 : public Object {
 public:
  explicit MonsterAIFSM0(Monster& belongObj) : belongObj(belongObj) {}

  MonsterAIState State() const { return state; }
  void SetAIEnable(bool enable);
  void SwitchState(MonsterAIState next);
  void Update(float seconds);

 private:
  MonsterAIData0& Data() const;
  bool PlayerInView() const;
  bool WalkTo(const Vec3& place, float speed, bool isWalk);  // false where nobody can walk

  void Rest();
  void Wander();
  void Pursue(float seconds);
  void EscortToNextNode();
  void PatrolToNextNode();
  void Patrol();
  void PassNode();

  Monster& belongObj;
  MonsterAIState state = MonsterAIState::None;
  float secondsInState = 0;
  bool hasArrived = false;
  bool isLapReversed = false;
};
