/*
 * Feeds the curves of a way to _runner one by one and switches between the running and the
 * standing figure. Start only prepares the walk; the calls of Update begin the curves, move the
 * figure and report the end.
 */
#include "features/war_chess/chapters/UnitPathRunner.h"

UnitPathRunner::UnitPathRunner(Node& target, Node* runAnim, Node* standAnim)
    : _target(target), _runAnim(runAnim), _standAnim(standAnim), _runner(target) {
  // The callback holds this object's address, so the object must not be copied or moved.
  _runner.SetHorizontalDirChangeCallback([this](bool right) { OnDirChange(right); });
  SetState(false);
}

void UnitPathRunner::SetCallback(Reached onFinish, Reached onPoint) {
  _onFinish = std::move(onFinish);
  _onPoint = std::move(onPoint);
}

void UnitPathRunner::SetSpeed(float speed, float acce, float downDist) {
  _runner.speed = speed;
  _runner.acce = acce;
  _runner.speedDownDistance = downDist;
}

void UnitPathRunner::Start(GridPath::Way way) {
  _way = std::move(way);
  _index = 0;
  SetState(true);
}

void UnitPathRunner::SetState(bool run) {
  _running = run;
  if (_runAnim) _runAnim->SetActive(run);
  if (_standAnim) _standAnim->SetActive(!run);
}

void UnitPathRunner::Update(float delta) {
  if (!_running) return;
  if (_index >= _way.paths.size()) {
    // Stopped first, so that _onFinish may start another way.
    SetState(false);
    return _onFinish(_way.paths.empty() ? -1 : _way.paths.back().moveToChapterId);
  }
  if (!_runner.IsRunning) BeginCurve();
  _runner.Update(delta);
}

void UnitPathRunner::BeginCurve() {
  const bool isLast = _index + 1 == _way.paths.size();
  _runner.InitMoveData(_way.paths[_index].curve, [this] { ReachPoint(); }, _way.forward, _index == 0, isLast);
  _runner.IsRunning = true;
}

// The index moves on before _onPoint runs; after the last point the next Update finishes the walk.
void UnitPathRunner::ReachPoint() { _onPoint(_way.paths[_index++].moveToChapterId); }

void UnitPathRunner::OnDirChange(bool right) { _target->SetLocalEuler({0, right ? 0.f : 180.f, 0}); }
