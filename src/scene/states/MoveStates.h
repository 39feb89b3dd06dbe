#pragma once
#include "scene/states/MovingState.h"

// Goes where the server says, in a straight line.
class StraightMoveState : public StateWith<MoveStateData, MovingState> {
 public:
  using StateWith::StateWith;

  void OnStart() override;
  void Update(float seconds) override;
  bool TakeOver(const StateDataBase* given) override;
};

// The player's own character follows the stick, and slides along walls.
class SteerState : public StateWith<SteerStateData, MovingState> {
 public:
  using StateWith::StateWith;

  void OnStart() override;
  void Update(float seconds) override;
  void OnEnd() override;
  bool TakeOver(const StateDataBase* given) override;

 private:
  TInt3 PlaceAfter(float seconds, const NavNode*& hint) const;
  void Report();

  Vec3 reportedDirection;
  float sinceReport = 0;
};

// Leaps to the other end of a transfer point within the scene.
class TransferJumpState : public StateWith<JumpStateData, MovingState> {
 public:
  using StateWith::StateWith;

  void OnStart() override;
  void Update(float seconds) override;
  std::string_view Animation() const override { return "jumpf"; }

 private:
  void Land();

  Vec3 target, targetDirection;
  float passed = 0;
};
