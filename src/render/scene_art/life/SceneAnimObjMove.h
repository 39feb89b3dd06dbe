#pragma once
#include "engine/templates/Ui.h"

enum class AnimObjMoveState { None, Moving };

// Beside a `SceneAnimObj`: while that idles, it wanders about the place where it began.
class SceneAnimObjMove : public Component {
 public:
  Setting<float> distance{this, "distance"}, speed{this, "speed"};

  void OnStart() override { initPosition = node.Position(); }
  void OnFrame() override;

 private:
  void Walk();

  Vec3 initPosition, targetPosition;
  AnimObjMoveState curState = AnimObjMoveState::None;
};
