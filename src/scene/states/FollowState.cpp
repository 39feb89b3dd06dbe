/*
 * Trails another object at a set distance, or makes for the fixed Destination when that object is
 * not found. Update measures how far behind it is, halts when close enough, and otherwise plans as
 * needed and walks the corners. Plan and Halt share untilPlan, which paces both planning and
 * messages to the server.
 */
#include "scene/states/FollowState.h"

#include "scene/NetPlayerMove.h"
#include "scene/objects/GameObjManager.h"
#include "tables/TableConfig.h"

namespace {
constexpr float followPlanSeconds = 0.25f;
constexpr float followSlack = 0.01f;  // what the fixed point cannot walk off
constexpr float lagToHurry = 2, hurryFactor = 1.3f;
}

bool FollowState::TakeOver(const StateDataBase* given) {
  if (Own(given)) data = *Own(given);
  return true;
}

void FollowState::Update(float seconds) {
  const GameObj* followed = GameObjManager::FindObjectScanAll(data.Guid);
  if (!followed && !data.Destination) return Halt();
  const TInt3 goal = followed ? followed->TPosition() : TInt3(*data.Destination);
  // At 5 from the followed object with a FollowDistance of 2, the lag is 3, enough to hurry.
  const float lag = belongObj.GroundDistanceTo(goal.vec3()) - (followed ? TableConfig::FollowDistance : 0);
  if (lag < followSlack) {
    if (!followed || !followed->IsMoving()) Halt();  // else its gait would flicker
    return;
  }
  untilPlan -= seconds;
  if (untilPlan <= 0 || next == corners.size()) Plan(goal);
  SetMoving(true);

  const float speed = std::max(belongObj.MoveSpeed, followed ? followed->MoveSpeed : 0);
  float reach = std::min(lag, speed * seconds * (lag > lagToHurry ? hurryFactor : 1));
  for (; next < corners.size(); ++next) {
    Face(corners[next]);
    if (!StepTowards(corners[next], reach, Footing::OnMesh)) break;
  }
}

void FollowState::Plan(const TInt3& goal) {
  next = 0;
  const bool isFound = PathUtil::Instance().FindPath(belongObj.TPosition(), goal, corners, ground);
  // Without a path it heads straight for the goal, which also keeps corners.front() valid below.
  if (!isFound || corners.empty()) corners = {goal};
  // A plan made early, because the corners ran out, neither restarts the timer nor sends a
  // message.
  if (untilPlan > 0) return;
  untilPlan = followPlanSeconds;
  if (data.SendServer) NetPlayerMove::Instance().SendTeamMove(belongObj, corners.front());
}

void FollowState::Halt() {
  // Standing already, it sends nothing, so each stop is told once.
  if (!IsMoving()) return;
  SetMoving(false);
  // The next start then plans and reports at once.
  untilPlan = 0;
  belongObj.SetDirection(data.StopDirection);
  if (data.SendServer) NetPlayerMove::Instance().SendTeamMove(belongObj, belongObj.TPosition());
}
