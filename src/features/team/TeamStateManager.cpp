#include "features/team/TeamStateManager.h"

#include "base/Log.h"
#include "common/Requests.h"
#include "features/town/buttons/TownAction.h"
#include "framework/events/EventManager.h"
#include "protocol/team.h"

namespace {
class TeamStateBase : public FsmStateBase<TeamStateType> {
 public:
  using FsmStateBase::FsmStateBase;

  void Enter() override {
    NOT_BUILT("the pages and questions of a team's states");
    EventManager::TriggerEvent(CommonEvent::ON_TEAM_STATE_CHANGE, stateType != TeamStateType::NoneState);
  }
};
}

TeamStateManager::TeamStateManager() {
  using enum TeamStateType;
  for (const auto type : {NoneState, OneManState, NormalState}) AddState<TeamStateBase>(type);
}

void TeamStateManager::SwitchState(TeamStateType stateType) {
  if (!currentState || GetCurrentStateType() != stateType) FsmControllerBase::SwitchState(stateType);
}

void TeamStateManager::OpenPage() {
  NOT_BUILT("the search for members that each state's page begins with");
  OpenFeaturePage("TeamPage");
}

void TeamStateManager::OpenFriendTab(const msg::TeamMember& member) {
  NOT_BUILT("what a team's leader can do to a member");
  CommonMethod::SendOtherPlayerInfoMsg(member.serverId, member.playerId);
}
