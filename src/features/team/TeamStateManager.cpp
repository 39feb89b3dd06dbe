#include "features/team/TeamStateManager.h"

#include "features/team/Events.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamStates.h"
#include "framework/events/EventManager.h"

static TeamStateBase* CurrentTeamState() {
  return static_cast<TeamStateBase*>(TeamStateManager::Instance().GetCurrentState());
}

void TeamStateManager::InitState() {
  using enum TeamStateType;
  FsmControllerBase::InitState();
  AddState<TeamNoneState>(NoneState);
  AddState<TeamOneManState>(OneManState);
  AddState<TeamNormalState>(NormalState);
}

void TeamStateManager::Start() {
  InitAutoMatchInfo();
  SwitchState(Data<TeamData>().GetTeamState());
}

void TeamStateManager::SwitchState(TeamStateType stateType) {
  if (!currentState || GetCurrentStateType() != stateType) FsmControllerBase::SwitchState(stateType);
}

void TeamStateManager::OpenPage() {
  TeamMsg::CSAutoMatchEx();
  if (auto* state = CurrentTeamState()) state->OpenPage();
}

void TeamStateManager::AutoMatch() {
  if (auto* state = CurrentTeamState()) state->AutoMatch();
}

void TeamStateManager::OpenFriendTab(const msg::Ref<msg::TeamMember>& member, Node* arrow, FriendTabPageType type) {
  if (auto* state = CurrentTeamState(); state && member) state->OpenFriendTab(*member, arrow, type);
}

void TeamStateManager::SyncAutoMatch(int targetId, ::AutoMatchFlag flag) {
  if (targetId >= 0) AutoMatchTarget = targetId;
  AutoMatchFlag = flag;
  EventManager::TriggerEvent(CommonEvent::ON_UPDATE_AUTO_MATCH_UI);
}
