/*
 * Moves an object in three ways: straight to a point, along a held direction, or in a leap between
 * two places. `OnStart` sets the direction, `Update` takes one step a frame, and the straight move
 * and the leap call `Finish` themselves on arrival. Steering has no goal, so it goes on until
 * something else ends it, and it keeps the server told of where it is heading.
 */
#include "scene/states/MoveStates.h"

#include "features/team/TeamData.h"
#include "queries/TableSceneBlo.h"
#include "queries/TableSceneTransformTableBlo.h"
#include "scene/NetPlayerMove.h"
#include "scene/objects/GameObj.h"

namespace {
constexpr float steerReportSeconds = 0.5f, steerReportDegrees = 10;
constexpr float jumpSeconds = 1, jumpHeightPerUnit = 0.25f;
}

void StraightMoveState::OnStart() {
  Face(data.Destination);
  SetMoving(true);
}

bool StraightMoveState::TakeOver(const StateDataBase* given) {
  if (!Own(given)) return false;
  data = *Own(given);
  Face(data.Destination);
  return true;
}

void StraightMoveState::Update(float seconds) {
  float reach = belongObj.MoveSpeed * seconds;
  if (!StepTowards(data.Destination, reach, Footing::Free)) return;
  belongObj.SetDirection(data.StopDirection);
  Finish();
}

void SteerState::OnStart() {
  belongObj.SetDirection(data.direction);
  Report();
  SetMoving(true);
}

bool SteerState::TakeOver(const StateDataBase* given) {
  if (!Own(given)) return false;
  data = *Own(given);
  belongObj.SetDirection(data.direction);
  // Measured against the direction last reported, not the last one given, so small turns add up:
  // three of 4 degrees the same way make 12 and send a report.
  if (Angle(data.direction, reportedDirection) > steerReportDegrees) Report();
  return true;
}

void SteerState::Update(float seconds) {
  belongObj.SetTPosition(PlaceAfter(seconds, ground));
  sinceReport += seconds;
  if (sinceReport >= steerReportSeconds) Report();
}

void SteerState::OnEnd() { NetPlayerMove::Instance().SendStop(belongObj); }

TInt3 SteerState::PlaceAfter(float seconds, const NavNode*& hint) const {
  const TInt3 here = belongObj.TPosition();
  const TInt3 there =
      here + PathUtil::Instance().Move(here, TInt3(data.direction * belongObj.MoveSpeed * seconds), hint);
  return PathUtil::CheckAirwall(here.vec3(), there.vec3()) ? here : there;
}

void SteerState::Report() {
  reportedDirection = data.direction;
  sinceReport = 0;
  // Looks ahead with a copy, since `PlaceAfter` may change the hint and `ground` has to stay with
  // the real position.
  const NavNode* ahead = ground;
  NetPlayerMove::Instance().SendMove(belongObj, PlaceAfter(steerReportSeconds, ahead));
}

void TransferJumpState::OnStart() {
  const auto* point = TableSceneTransformTableBlo::GetPointDataById(data.transferId);
  const auto* area = point ? TableSceneBlo::GetTableSceneArea(point->targetSceneId, point->targetPositionId) : nullptr;
  // Without a row for the point or its area, the leap stays on the spot.
  target = area ? Vec3(area->centerX, data.startPos.y, area->centerZ) : data.startPos;
  if (area) targetDirection = Vec3(area->directionX, 0, area->directionZ);
  target.y = PathUtil::Instance().GetHeight(target).value_or(target.y);
  belongObj.SetPosition(data.startPos);
  Face(TInt3(target));
  // Who has followed somebody goes on with it after the jump.
  if (auto& team = Data<TeamData>(); team.GetMemberByPlayerId(belongObj.GUID)) team.HandleTeamFollow(team.currentTeam);
}

void TransferJumpState::Update(float seconds) {
  passed += seconds;
  const float part = passed / jumpSeconds;
  if (part >= 1) return Land();
  // A parabola, 0 at both ends and 1 in the middle: over a distance of 20 the top is 4 * 0.5 * 0.5
  // * 0.25 * 20 = 5.
  const float height = 4 * part * (1 - part) * jumpHeightPerUnit * Distance(data.startPos, target);
  belongObj.SetPosition(Lerp(data.startPos, target, part) + Vec3::up * height);
}

void TransferJumpState::Land() {
  belongObj.SetPosition(target);
  belongObj.SetDirection(targetDirection);
  Finish();
  // Taken out of the object, so that the next landing does not follow again. Following shares the
  // movement layer, so it begins after the jump has finished.
  if (const auto follow = std::exchange(belongObj.followCacheAfterTransferJump, nullptr)) {
    belongObj.AddState(MoveState_Follow, follow);
  }
}
