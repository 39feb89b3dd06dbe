#include "features/pvp/LadderController.h"

#include "features/pvp/LadderManager.h"
#include "framework/core/Singleton_Enjin.h"
#include "network/Talk.h"
#include "protocol/integral_arena.h"

using enum LadderPlayerState;

LadderController::LadderController() {
  AddState<LadderNormalState>(Normal);
  AddState<LadderMatchingState>(Matching);
  AddState<LadderMatch4ReadyState>(MatchForReady);
  AddState<LadderReadyState>(MatchReady);
  AddState<LadderFightState>(Fight);
  SwitchState(Normal);
}

void LadderController::FollowServer(int ladder, int state) {
  const LadderPlayerState next{state};
  curLadderZoneType = ladder;
  SwitchState(GetState(next) ? next : Normal);
}

bool LadderController::HasMatchBeside(int ladder) const {
  const bool isUnderWay = !CurrentAs<LadderNormalState>() && !CurrentAs<LadderFightState>();
  return isUnderWay && curLadderZoneType != ladder;
}

void LadderNormalState::MatchRequest(int type) {
  LadderManager::Instance().ladderType = static_cast<LadderType>(type);
  Ask(msg::CSIntegralArenaMatch{.areaType = type});
}

void LadderMatch4ReadyState::Enter() {
  CoroutineManager::Instance().CallLater(LadderController::MATCH_TIMEOUT, {this, &LadderMatch4ReadyState::GiveUp});
}
void LadderMatch4ReadyState::Leave() {
  CoroutineManager::Instance().CancelCall({this, &LadderMatch4ReadyState::GiveUp});
}

void LadderMatch4ReadyState::ReadyRequest() { Ask(msg::CSIntegralFightReady{}); }
