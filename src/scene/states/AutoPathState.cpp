/*
 * Walks an object along the corners of a path. Plan finds them, BeginLeg turns to the next one and
 * tells the server if asked to, and Update steps on until none is left. OnEnd then sets the final
 * direction and picks the callback. OnEnd and Clear both report the end, and hasToldOfEnd keeps
 * that to one event.
 */
#include "scene/states/AutoPathState.h"

#include "base/Clock.h"
#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "scene/NetPlayerMove.h"
#include "scene/objects/GameObj.h"
#include "scene/SceneManager.h"

namespace {
constexpr double shortestLegSeconds = 0.25;

// Compares squares on the ground: offsets of 600 and 700 give 850,000 and pass, 800 and 700 give
// 1,130,000 and fail.
bool IsWithinOneUnit(const TInt3& a, const TInt3& b) { return a.XZSqrMagnitude(b) < 1'000'000; }
}

void AutoPathState::OnStart() {
  Plan();
  if (belongObj.IsHostPlayer()) EventManager::TriggerEvent(CommonEvent::On_PlayerAutoPathStart);
}

// Those who ask again and again for much the same place rely on being dropped, callback and all.
bool AutoPathState::TakeOver(const StateDataBase* given) {
  if (!Own(given) || IsWithinOneUnit(Own(given)->Destination, data.Destination)) return true;
  data = *Own(given);
  // Plans afresh from the present position without OnStart, so the start event is not repeated.
  // The callbacks of the old goal are replaced uncalled.
  Plan();
  return true;
}

void AutoPathState::Plan() {
  next = 0;
  legBegan = TheClock().unscaledTime;
  // With no corners BeginLeg stops the object, and Update ends the state after the shortest time.
  if (!PathUtil::Instance().FindPath(belongObj.TPosition(), data.Destination, corners, ground)) corners.clear();
  if (belongObj.ObjType == SceneObjectType::KraPlayer) StopAtShore();
  BeginLeg();
}

// At sea any place may be named as a goal, on land too.
void AutoPathState::StopAtShore() {
  auto& water = PathUtil::Instance();
  if (corners.empty() || water.InWalkableArea(corners.back())) return;
  NavHit shore;
  // The last leg starts at the corner before the goal, or at the object itself if there is just
  // one corner.
  const TInt3 from = corners.size() > 1 ? corners[corners.size() - 2] : belongObj.TPosition();
  if (water.LineCast(from, corners.back(), shore)) corners.back() = shore.hitPoint;
}

void AutoPathState::BeginLeg() {
  if (next == corners.size()) return SetMoving(false);
  legBegan = TheClock().unscaledTime;
  Face(corners[next]);
  if (data.SendServer) NetPlayerMove::Instance().SendMove(belongObj, corners[next]);
  SetMoving(true);
}

void AutoPathState::Update(float seconds) {
  for (float reach = belongObj.MoveSpeed * seconds; next < corners.size();) {
    if (IsBeforeAirWall(reach)) return EndByItself();
    // False means the corner is not reached in this frame. Otherwise the loop goes straight on to
    // the next leg.
    if (!StepTowards(corners[next], reach, Footing::OnMesh)) return;
    ++next;
    BeginLeg();
  }
  // legBegan still holds the start of the last leg or of the plan, so even an empty path lasts
  // more than 0.25 seconds.
  if (TheClock().unscaledTime - legBegan > shortestLegSeconds) EndByItself();
}

void AutoPathState::EndByItself() {
  hasEndedByItself = true;
  Finish();
}

bool AutoPathState::IsBeforeAirWall(float reach) const {
  using enum msg::SceneMapTypeEnum;
  const auto sceneType = SceneManager::CurrentSceneType();
  if (sceneType != MAP_TYPE_MAIN_RAID && sceneType != MAP_TYPE_HOMELAND) return false;
  const Vec3 here = belongObj.Position();
  return PathUtil::CheckAirwall(here, MoveTowards(here, corners[next].vec3(), reach)).has_value();
}

void AutoPathState::OnEnd() {
  const bool hasArrived = IsWithinOneUnit(belongObj.TPosition(), data.Destination);
  if (hasArrived) belongObj.SetDirection(data.StopDirection);
  if (data.SendServer) NetPlayerMove::Instance().SendStop(belongObj);
  TellOfEnd();  // first, since the callback often sets off again
  // Arrival counts before the way it ended. A walk broken off from outside, short of the goal,
  // calls neither callback.
  if (hasArrived) return data.ArrivalCallback();
  if (hasEndedByItself) data.NoWayCallback();
}

void AutoPathState::Clear() { TellOfEnd(); }

void AutoPathState::TellOfEnd() {
  if (std::exchange(hasToldOfEnd, true) || !belongObj.IsHostPlayer()) return;
  EventManager::TriggerEvent(CommonEvent::On_PlayerAutoPathEnd);
}
