#include "features/union_fight/views/movement/UFMovingLogic.h"

#include "base/maths/Quat.h"
#include "features/union_fight/views/movement/UFMovingBehaviour.h"
#include "tables/TableConfig.h"

static bool IsSame(const Vec3& a, const Vec3& b) { return SqrLength(a - b) < 1e-10f; }

Vec3 UFMovingLogic::TurnTowards(const Vec3& now, const Vec3& goal, float degrees) {
  const float length = Length(now), goalLength = Length(goal);
  if (length < 1e-5f || goalLength < 1e-5f) return MoveTowards(now, goal, 1.f);
  const float newLength = MoveTowards(length, goalLength, 1);
  if (Angle(now, goal) <= degrees) return goal * (newLength / goalLength);
  const Vec3 axis = Normalize(Cross(now / length, goal / goalLength));
  return Quat::AngleAxis(degrees, axis == Vec3() ? Vec3::up : axis) * now * (newLength / length);
}

void UFMovingLogic::Tick(float deltaTime) { curr = EvaluateNextMove(deltaTime); }
bool UFMovingLogic::IsArrived() const { return IsSame(curr.pos, dest.pos) && IsSame(curr.dir, dest.dir); }

UFMovingLogic::Pose UFMovingLogic::EvaluateNextMove(float deltaTime) const {
  if (moveSpeed <= 0) return curr;
  const bool isThere = IsSame(curr.pos, dest.pos);
  const bool looksAhead = movingStyle == UFMovingStyle::MoveThenRotate && !isThere;
  const Vec3 goal = looksAhead ? Normalize(dest.pos - curr.pos) : dest.dir;
  return {isThere ? curr.pos : MoveTowards(curr.pos, dest.pos, moveSpeed * deltaTime),
          goal == Vec3() ? curr.dir : TurnTowards(curr.dir, goal, rotateSpeed * deltaTime)};
}

void UFAdvancedMovingLogic::AddObstacle(UFMovingBehaviour& other) {
  if (std::ranges::find(_obstacles, Handle(other)) == _obstacles.end()) _obstacles.emplace_back(other);
}

void UFAdvancedMovingLogic::RemoveObstacle(const UFMovingBehaviour& other) {
  std::erase_if(_obstacles, [&](const auto& each) { return !each || each.Get() == &other; });
}

// Away from the ships ahead of it that are slower, or that come the other way.
Vec3 UFAdvancedMovingLogic::PushOfObstacles() const {
  const Vec3 way = Normalize(dest.pos - curr.pos);
  Vec3 push;
  for (const auto& obstacle : _obstacles) {
    if (!obstacle) continue;
    const auto& other = obstacle->movingLogic;
    if (Dot(way, other.curr.dir) >= 0 && other.moveSpeed >= moveSpeed) continue;
    const Vec3 between = other.curr.pos - curr.pos, towards = Normalize(between);
    const float ahead = Dot(way, towards), room = 2 * _entitySize;
    if (ahead <= 0) continue;
    push += towards * (ahead * (room - std::min(Length(between) - _entitySize - other._entitySize, room)));
  }
  return push;
}

UFMovingLogic::Pose UFAdvancedMovingLogic::EvaluateNextMove(float deltaTime) const {
  const Pose straight = UFMovingLogic::EvaluateNextMove(deltaTime);
  if (!_isAvoidObstacleActive || moveSpeed <= 0 || _obstacles.empty()) return straight;
  const Vec3 push = PushOfObstacles();
  if (push == Vec3()) return straight;

  static const Quat aside = Quat::Euler(0, -45, 0);
  const Vec3 away = Normalize(Normalize(straight.dir) + aside * Normalize(-push));
  const Vec3 dir = curr.dir == Vec3()
                       ? away
                       : TurnTowards(curr.dir, away, TableConfig::unionFightDefaultShipRotateSpeed * deltaTime);
  return {curr.pos + dir * (moveSpeed * TableConfig::unionFightDefaultAvoidObstacleSpeedMultiplier * deltaTime), dir};
}
