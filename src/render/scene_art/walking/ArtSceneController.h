#pragma once
#include "engine/templates/Ui.h"

// For trying out a scene: holds the main camera over the character below its node, as the game would.
class ArtSceneController : public Component {
 public:
  enum class CameraType { Field, Union, Copy };

  Setting<CameraType> cameraType{this, "cameraType"};
  Setting<int> cameraAngle{this, "cameraAngle", 45};  // of a copy: 45, 135, 225 or 315

  void OnFrame() override;
};
