#pragma once
#include "engine/templates/Ui.h"
#include "scene/cameras/CameraParam.h"

// While the player walks through it, the camera blends from the pose of its middle to the nearest of those around.
class SceneTrigger : public Component {
 public:
  Setting<CameraParam> centerCamera{this, "centerCamera"};
  Setting<std::vector<CameraParam>> cameraParams{this, "cameraParams"};

  void OnCreate() override;
  void OnTriggerStay(Collider& other) override;

 private:
  std::string sendStr;
  std::optional<Vec3> characterPosition;
};
