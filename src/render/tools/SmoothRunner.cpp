/*
 * Moves a node along a line of points at a speed that can rise at the start and fall near the end.
 * InitMoveData prepares a path but leaves IsRunning false, so the caller sets it afterwards and
 * then calls Update each frame. Update tells a change of horizontal direction, adjusts the speed
 * and lets Walk place the node.
 */
#include "render/tools/SmoothRunner.h"

#include "base/Clock.h"
#include "render/tools/CommonMathMethod.h"

void SmoothRunner::InitMoveData(std::vector<Vec3> path, Callback<void()> finish, bool forward, bool needSpeedUp,
                                bool needSpeedDown) {
  paths = std::move(path);
  if (!forward) std::ranges::reverse(paths);
  onFinish = std::move(finish);
  runForward = forward;
  speedUp = needSpeedUp;
  speedDown = needSpeedDown;
  IsRunning = false;
  endIndex = 1;
  intoSegment = distanceLeft = lastHorizontalDirection = 0;
  for (size_t i = 1; i < paths.size(); ++i) distanceLeft += Distance(paths[i - 1], paths[i]);
  if (speedUp) curSpeed = 0;
}

// The end is told last, so that the callback may begin the next path.
void SmoothRunner::Update(float deltaTime) {
  if (!IsRunning || !target) return;
  TellDirection();
  ChangeSpeed();
  if (Walk(curSpeed * deltaTime)) return;
  // Walk places nothing when it runs past the last point, so the node is set exactly on it here.
  if (!paths.empty()) target->SetLocalPosition(paths.back());
  OnEnd();
}

void SmoothRunner::OnEnd() {
  IsRunning = false;
  const auto tell = onFinish;  // which may be replaced while it runs
  tell();
}

void SmoothRunner::TellDirection() {
  if (endIndex >= paths.size()) return;
  const float direction = CommonMathMethod::Sgn(paths[endIndex].x - paths[endIndex - 1].x);
  if (std::exchange(lastHorizontalDirection, direction) != direction) onHorizontalDirChange(direction >= 0);
}

void SmoothRunner::ChangeSpeed() {
  const float change = acce * TheClock().delta;
  if (speedDown && distanceLeft < speedDownDistance) {
    // Slowing down goes before speeding up and stops at a fifth of the full speed, so that the
    // node still arrives: at speed 10 it never falls below 2.
    curSpeed = std::max(curSpeed - change, speed / 5);
  } else if (speedUp && curSpeed < speed) {
    curSpeed = std::min(curSpeed + change, speed);
  }
}

bool SmoothRunner::Walk(float step) {
  distanceLeft -= step;
  // What a step has left over at a point carries into the next segment: a step of 5 over lengths 3
  // and 4 ends 2 into the second. A path of fewer than two points ends at once.
  for (intoSegment += step; endIndex < paths.size(); ++endIndex) {
    const Vec3 &from = paths[endIndex - 1], &to = paths[endIndex];
    const float length = Distance(from, to);
    if (intoSegment <= length) {
      target->SetLocalPosition(MoveTowards(from, to, intoSegment));
      return true;
    }
    intoSegment -= length;
  }
  return false;
}
