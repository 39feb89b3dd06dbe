#pragma once
#include "engine/layout/Rect.h"

// Shifts the layers of the login's background against each other as the device is tilted.
class LoginAnimController : public Component {
 public:
  struct Layer {
    std::string layerRoot;           // its path below this node
    float xOffset = 0, yOffset = 0;  // how much further than the others it moves
    float speed = 0.1f;              // the part of the way that it goes in a frame
  };
  Setting<std::vector<Layer>> LayerRoot{this, "LayerRoot"};
  Setting<float> xBaseOffset{this, "xBaseOffset", 10.f}, yBaseOffset{this, "yBaseOffset", 5.f};

  void OnStart() override;
  void OnFrame() override;

 private:
  std::vector<Handle<Rect>> rects;
  std::vector<Vec2> LayersBasePos;
};
extern template ClassInfo& ClassInfo::Of<LoginAnimController>();
