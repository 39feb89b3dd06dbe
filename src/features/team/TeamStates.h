#pragma once
#include "data/friends/FriendTabPageParams.h"
#include "features/team/TeamData.h"
#include "framework/core/FsmControllerBase.h"

// What all states of a team do alike, see TeamStateManager.
class TeamStateBase : public FsmStateBase<TeamStateType> {
 public:
  using FsmStateBase::FsmStateBase;
  void Enter() override;
  virtual void OpenPage() {}
  virtual void AutoMatch();
  virtual void OpenFriendTab(const msg::TeamMember&, Node* /*arrow*/, FriendTabPageType) {}
};

// May be invited, and looks for a team.
class TeamNoneState : public TeamStateBase {
 public:
  using TeamStateBase::TeamStateBase;
  void Enter() override;
  void OpenPage() override;
  void AutoMatch() override;
};

class TeamOneManState : public TeamStateBase {
 public:
  using TeamStateBase::TeamStateBase;
  void Enter() override;
  void OpenPage() override;
  void OpenFriendTab(const msg::TeamMember& member, Node* arrow, FriendTabPageType type) override;
};

// There is somebody to follow or to lead.
class TeamNormalState : public TeamOneManState {
 public:
  using TeamOneManState::TeamOneManState;
  void Enter() override;
};
