#pragma once
#include "scene/movers/MoveComponent.h"
#include "scene/states/LogicStateBase.h"

// A state in which a monster goes wherever its mover is told to.
class LogicMonsterAIState : public LogicStateBase {
 public:
  using LogicStateBase::LogicStateBase;

  std::unique_ptr<MoveComponent> move;
  bool serverDriver = false;

  Vec3 Position() const;
  bool IsMoving() const override { return move && move->IsMoving(); }
  void SetSpeed(float speed);
  void MoveTo(const Vec3& targetPos);
  void StopTo(const Vec3& targetPos);
  void StopMove();
  void Update(float seconds) override;
};

enum class ServerCharacterState { None, Stand, Move, Fight, Dead, Gather };

// A state that only notes what the server makes a monster do.
class LogicServerMonsterAIState : public LogicStateBase {
 public:
  using LogicStateBase::LogicStateBase;
  static void SwitchState(ServerCharacterState state);
};
