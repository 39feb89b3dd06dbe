/*
 * Works out where a timed action stands and applies it. `Step` moves an action's own clock, while
 * sequences and spawns call `OnUpdate` of their children directly, with a schedule taken from
 * their own time. Pose actions read their start when they begin, so one that follows another in a
 * sequence goes on from the pose it finds.
 */
#include "scene/tween_actions/TweenActions.h"

void TweenActionBase::Step(float delta) {
  StartOnce();
  passTime += delta;
  // Children are not stepped, so their total may stay 0, for which `ScheduleAt` gives 1.
  if (totalTime <= 0) totalTime = 0.01f;
  OnUpdate(ScheduleAt(passTime));
}

void TweenActionBase::StartOnce() {
  if (std::exchange(first, false)) OnStart();
}

void TweenActionOfPose::OnStart() {
  if (!target) return;
  start = Read(*target);
  // Only `to` takes the shortest way for a rotation: from 350 to 10 is 20, while a turn by 720
  // stays 720.
  way = to ? WayBetween(start, value) : value;
}

void TweenActionOfPose::OnUpdate(float schedule) {
  if (target) Write(*target, start + way * schedule);
}

Vec3 TweenActionRotate::WayBetween(const Vec3& from, const Vec3& goal) const {
  return {DeltaAngle(from.x, goal.x), DeltaAngle(from.y, goal.y), DeltaAngle(from.z, goal.z)};
}

static float TimeOfAll(const TweenActionList& actions) {
  float sum = 0;
  for (const auto& action : actions) sum += action->TotalTime();
  return sum;
}

static float TimeOfLongest(const TweenActionList& actions) {
  float longest = -1;
  for (const auto& action : actions) longest = std::max(longest, action->TotalTime());
  return longest;
}

TweenActionSequence::TweenActionSequence(TweenActionList actions)
    : TweenActionBase(TimeOfAll(actions)), actions(std::move(actions)) {}

void TweenActionSequence::OnUpdate(float schedule) {
  if (curIndex == actions.size()) return;
  TweenActionBase& action = *actions[curIndex];
  action.StartOnce();
  const float time = TotalTime() * schedule;
  action.OnUpdate(action.ScheduleAt(time - passActionsTime));
  if (action.TotalTime() >= time - passActionsTime) return;
  passActionsTime = time;
  ++curIndex;
}

TweenActionSpawn::TweenActionSpawn(TweenActionList actions)
    : TweenActionBase(TimeOfLongest(actions)), actions(std::move(actions)) {}

void TweenActionSpawn::OnStart() {
  for (const auto& action : actions) action->OnStart();
}

void TweenActionSpawn::OnUpdate(float schedule) {
  // With actions of 1 and 2 seconds, a schedule of 0.75 is 1.5 seconds: the first holds at 1, the
  // second is at 0.75.
  for (const auto& action : actions) action->OnUpdate(action->ScheduleAt(TotalTime() * schedule));
}
