#pragma once
#include "data/team/TeamData.h"
#include "framework/core/FsmControllerBase.h"

namespace msg {
struct TeamMember;
}

// Whether the player is in no team, alone in one or with others. `TeamData` switches it.
class TeamStateManager : public FsmControllerBase<TeamStateType> {
 public:
  static TeamStateManager& Instance() { return The<TeamStateManager>(); }
  TeamStateManager();

  void SwitchState(TeamStateType stateType) override;  // the current one is not entered again

  static void OpenPage();  // the page that fits the state
  static void OpenFriendTab(const msg::TeamMember& member);
};
