/*
 * Declares the ship, a thin layer over a runner that is made when first needed.
 */
#pragma once
#include <optional>

#include "features/war_chess/chapters/UnitPathRunner.h"

// The ship that sails from chapter to chapter.
class WCMapPanelUnit : public Component {
 public:
  void Init(Vec2 startPos);
  void GoTo(GridPath::Way way);  // not while it sails
  void SetMoveCallBack(UnitPathRunner::Reached onFinish, UnitPathRunner::Reached onPoint);
  // False as well while there is no runner yet.
  bool IsRunning() const { return _runner && _runner->Running(); }
  // In the map's coordinates, so the panel adds the map's own position to find it on the screen.
  Vec2 Place() const { return node.LocalPosition().XY(); }

  void OnFrame() override;

 private:
  UnitPathRunner& Runner();

  Setting<float> speed{this, "speed", 10.f}, acce{this, "acce"}, speedDownDistance{this, "speedDownDistance"};
  Ui<Node> runningAnim{this, "runningAnim"}, standAnim{this, "standAnim"};
  std::optional<UnitPathRunner> _runner;
};
