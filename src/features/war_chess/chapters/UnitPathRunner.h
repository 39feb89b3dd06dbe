#pragma once
#include "features/war_chess/chapters/GridPath.h"
#include "render/tools/SmoothRunner.h"

// Walks a figure over the chapter map, curve by curve. It gathers speed on the first one and loses it on the last.
class UnitPathRunner {
 public:
  using Reached = Callback<void(int chapterId)>;
  UnitPathRunner(Node& target, Node* runAnim, Node* standAnim);

  void SetCallback(Reached onFinish, Reached onPoint);  // at the end, -1 for a way of no length; at each chapter
  void SetSpeed(float speed, float acce, float downDist);
  void Start(GridPath::Way way);
  void Update(float delta);
  bool Running() const { return _running; }

 private:
  void SetState(bool run);
  void OnDirChange(bool right);
  void BeginCurve();
  void ReachPoint();

  Handle<Node> _target, _runAnim, _standAnim;
  SmoothRunner _runner;
  Reached _onFinish, _onPoint;
  GridPath::Way _way;
  size_t _index = 0;
  bool _running = false;
};
