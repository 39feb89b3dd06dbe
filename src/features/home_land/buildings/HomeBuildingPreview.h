#pragma once
#include "engine/nodes/Component.h"

class HeldModels;
class UIEffect;

// Shows on a plot, half transparent, what may be built there. The bare ground makes way meanwhile.
class HomeBuildingPreview {
 public:
  void Begin(int plot);
  void End();

  Routine DelayShowModel(int buildingType);
  void Hide();
  bool isLoading = false;

 private:
  void Smoke(bool rises);
  void SetGroundShown(bool shown) const;

  int gridId = 0;
  Handle<HeldModels> models;  // none outside of the home's scene
  std::shared_ptr<UIEffect> smoke;
};
