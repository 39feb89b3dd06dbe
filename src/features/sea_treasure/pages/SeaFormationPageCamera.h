#pragma once
#include "engine/cameras/Camera.h"
#include "engine/nodes/Component.h"

// Glides from one view of the yard to another.
class SeaFormationPageCamera : public Component {
 public:
  struct View {
    Vec3 position, rotation;  // of the rig, and the camera's angles below it
    float fov = 45;
  };

  void Init(Camera& camera);
  const View& Beginning() const { return beginning; }
  void StartMoving(const View& target, Callback<void()> onMoveEnd = {});  // in place of a move that is under way

 private:
  Routine Move(View target, Callback<void()> onMoveEnd);
  View Now() const;
  static Vec3 CorrectRotation(const Vec3& euler);  // the short way round

  Setting<float> moveDuration{this, "moveDuration", 0.7f};
  Handle<Camera> sceneCamera;
  View beginning;
  Running moving;
};
