#pragma once
#include "scene/states/MovingState.h"

// Finds its way over the navigation mesh, and walks it from corner to corner.
class AutoPathState : public StateWith<AutoPathStateData, MovingState> {
 public:
  using StateWith::StateWith;

  void OnStart() override;
  void Update(float seconds) override;
  void OnEnd() override;
  void Clear() override;
  bool TakeOver(const StateDataBase* given) override;

 private:
  bool IsWalking() const override { return data.isWalk || MovingState::IsWalking(); }
  void Plan();
  void StopAtShore();
  void BeginLeg();
  bool IsBeforeAirWall(float reach) const;
  void EndByItself();
  void TellOfEnd();

  std::vector<TInt3> corners;
  size_t next = 0;
  double legBegan = 0;  // unscaled time
  bool hasToldOfEnd = false, hasEndedByItself = false;
};
