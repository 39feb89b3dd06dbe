#pragma once
#include "data/friends/FriendTabPageParams.h"
#include "features/team/TeamData.h"
#include "framework/core/FsmControllerBase.h"

// Whether the player is in no team, alone in one or with others. `TeamData` switches it. The state decides which page
// opens, which of the team's questions the player is asked, and what can be done to a member. It also knows of the
// search for members that the server makes.
class TeamStateManager : public FsmControllerBase<TeamStateType> {
 public:
  static TeamStateManager& Instance() { return The<TeamStateManager>(); }
  TeamStateManager() { InitState(); }

  void InitState() override;
  void Start();                                        // with the login
  void SwitchState(TeamStateType stateType) override;  // the current one is not entered again

  static void OpenPage();   // the team's, or that which looks for one
  static void AutoMatch();  // begins the search, or ends it
  static void OpenFriendTab(const msg::Ref<msg::TeamMember>& member, Node* arrow = nullptr,
                            FriendTabPageType type = FriendTabPageType::normal);  // what the player can do to them

  void InitAutoMatchInfo() { SyncAutoMatch(0, ::AutoMatchFlag::None); }
  void SyncAutoMatch(int targetId, ::AutoMatchFlag flag);  // below 0: the target stays
  bool IsMatching() const { return AutoMatchFlag == ::AutoMatchFlag::AutoMatch; }
  bool IsMatching(int targetId) const { return IsMatching() && AutoMatchTarget == targetId; }

  int AutoMatchTarget = 0;
  ::AutoMatchFlag AutoMatchFlag = ::AutoMatchFlag::None;
};
