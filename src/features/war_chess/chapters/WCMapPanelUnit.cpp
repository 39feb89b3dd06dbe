/*
 * Moves the ship by handing ways, callbacks and frame time to a UnitPathRunner. The runner is made
 * on first use, by whichever of Init, GoTo or SetMoveCallBack comes first.
 */
#include "features/war_chess/chapters/WCMapPanelUnit.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"

static Class<WCMapPanelUnit> wcMapPanelUnitEntry{"WCMapPanelUnit"};

UnitPathRunner& WCMapPanelUnit::Runner() {
  if (!_runner) {
    _runner.emplace(node, runningAnim, standAnim);
    // The settings are read once, when the runner is made.
    _runner->SetSpeed(speed, acce, speedDownDistance);
  }
  return *_runner;
}

void WCMapPanelUnit::Init(Vec2 startPos) {
  Runner();
  node.SetLocalPosition({startPos.x, startPos.y, 0});
}

void WCMapPanelUnit::GoTo(GridPath::Way way) {
  // A way given during a voyage is dropped.
  if (!IsRunning()) Runner().Start(std::move(way));
}

void WCMapPanelUnit::SetMoveCallBack(UnitPathRunner::Reached onFinish, UnitPathRunner::Reached onPoint) {
  Runner().SetCallback(std::move(onFinish), std::move(onPoint));
}

void WCMapPanelUnit::OnFrame() {
  if (_runner) _runner->Update(TheClock().delta);
}
