#pragma once
#include "engine/widgets/Graphic.h"

// Gives some widgets another material, and their own again.
class MaterialSwitch : public Component {
 public:
  void SetChange(bool change);
  void ON() { SetChange(true); }
  void OFF() { SetChange(false); }

 private:
  UiList<Graphic> targetGraphics{this, "targetGraphics", 0};
  Setting<std::shared_ptr<Material>> mat{this, "mat"};
  std::optional<std::vector<std::shared_ptr<Material>>> oriMaterials;  // as they were at the first switch
};
