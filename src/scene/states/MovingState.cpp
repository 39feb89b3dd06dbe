/*
 * Gives the movement states their gait, their facing and their steps. `SetMoving` switches the
 * animation on, and `StepTowards` spends a frame's reach on the way to a goal, so that a caller
 * with several legs can use what is left.
 */
#include "scene/states/MovingState.h"

#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "scene/objects/GameObj.h"
#include "tables/TableConfig.h"

std::string_view MovingState::Animation() const {
  if (!isMoving) return {};
  if (IsWalking()) return "walk";
  return belongObj.isNeedSpecialRun.empty() ? std::string_view("run") : belongObj.isNeedSpecialRun;
}

bool MovingState::IsWalking() const { return belongObj.MoveSpeed <= TableConfig::GameObjRunThreshold; }

void MovingState::SetMoving(bool moving) {
  const bool setsOff = !std::exchange(isMoving, moving) && moving;
  if (setsOff && belongObj.IsHostPlayer()) EventManager::TriggerEvent(CommonEvent::ON_PlayerEnterRunState);
}

void MovingState::Face(const TInt3& point) {
  const Vec3 way = (point - belongObj.TPosition()).vec3();
  belongObj.SetDirection(Normalize(Vec3{way.x, 0, way.z}));
}

bool MovingState::StepTowards(const TInt3& goal, float& reach, Footing footing) {
  const TInt3 here = belongObj.TPosition();
  const Vec3 way = (goal - here).vec3();
  const float distance = Length(Vec2{way.x, way.z});
  if (distance <= reach) {
    // With a reach of 5 and a goal 3 away, 2 are left for the next leg.
    reach -= distance;
    belongObj.SetTPosition(goal);
    return true;
  }
  // `way` keeps its height here, so y moves by the same share as x and z.
  TInt3 step(way * (std::exchange(reach, 0) / distance));
  if (footing == Footing::OnMesh) {
    // A leg may run along the mesh's very edge, where rounding would hold the object back.
    const TInt3 moved = PathUtil::Instance().Move(here, step, ground);
    if (moved.IsEqualXZ(step)) step = moved;
  }
  belongObj.SetTPosition(here + step);
  return false;
}
