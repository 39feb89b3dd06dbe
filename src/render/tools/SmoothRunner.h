#pragma once
#include "base/Callback.h"
#include "engine/nodes/Node.h"

// Walks a node along points of its parent's space, gathering speed at the start and losing it near the end.
//   runner.InitMoveData(points, {this, &Map::Arrived}, true, true, true);  runner.IsRunning = true;
//   runner.Update(TheClock().delta);                                       // each frame
class SmoothRunner {
 public:
  explicit SmoothRunner(Node& target) : target(target) {}

  // Without `needSpeedUp` it keeps the speed at which its last path ended: a new runner then stands still.
  void InitMoveData(std::vector<Vec3> path, Callback<void()> onFinish, bool forward, bool needSpeedUp,
                    bool needSpeedDown);
  void Update(float deltaTime);
  void OnEnd();
  void SetHorizontalDirChangeCallback(Callback<void(bool isRightward)> callback) {
    onHorizontalDirChange = std::move(callback);
  }
  void SetSpeed(float) {}  // the three fields are written directly
  bool RunForward() const { return runForward; }

  float speed = 0, acce = 0;
  float speedDownDistance = 0;  // what is left of the path when it begins to slow down
  bool IsRunning = false;

 private:
  void TellDirection();
  void ChangeSpeed();
  bool Walk(float step);  // false at the end

  Handle<Node> target;
  std::vector<Vec3> paths;  // in the order of the walk
  Callback<void()> onFinish;
  Callback<void(bool)> onHorizontalDirChange;
  size_t endIndex = 1;    // of the point that it walks to
  float intoSegment = 0;  // from the point before
  float curSpeed = 0, distanceLeft = 0, lastHorizontalDirection = 0;
  bool runForward = true, speedUp = false, speedDown = false;
};
