#pragma once
#include "engine/templates/Ui.h"

// Looks at the player's ship from a fixed offset.
class MysteriousSeaCamera : public Component {
 public:
  static MysteriousSeaCamera* Instance() { return instance; }
  Setting<Vec3> Offset{this, "Offset"};

  void OnStart() override { instance = this; }
  void OnEnable() override;
  void OnLateFrame() override;

 private:
  static inline Handle<MysteriousSeaCamera> instance;
};
