#pragma once
#include "data/team/TeamData.h"
#include "framework/core/FsmControllerBase.h"

// Whether the player is in no team, alone in one or with others. `TeamData` switches it.
class TeamStateManager : public FsmControllerBase<TeamStateType> {
 public:
  static TeamStateManager& Instance() { return The<TeamStateManager>(); }
  TeamStateManager();

  void SwitchState(TeamStateType stateType) override;  // the current one is not entered again
};
