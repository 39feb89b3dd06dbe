#pragma once
#include "scene/states/MovingState.h"

// Keeps behind another object, as the members of a team do.
class FollowState : public StateWith<FollowStateData, MovingState> {
 public:
  using StateWith::StateWith;

  void Update(float seconds) override;
  bool TakeOver(const StateDataBase* given) override;

 private:
  void Plan(const TInt3& goal);
  void Halt();

  std::vector<TInt3> corners;
  size_t next = 0;
  float untilPlan = 0;
};
