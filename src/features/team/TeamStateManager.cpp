#include "features/team/TeamStateManager.h"

#include "base/Log.h"
#include "framework/events/EventManager.h"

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
