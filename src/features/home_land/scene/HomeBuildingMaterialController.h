#pragma once
#include "engine/nodes/Component.h"

// Seen from above, a building that cannot be used yet lies in the shade.
class HomeBuildingMaterialController : public Component {
 public:
  bool isBuildingLocked = true;
  void Shade();  // as it looks from where the player sees it now

  void OnCreate() override;

 private:
  void SetStrength(float strength) const;
};
