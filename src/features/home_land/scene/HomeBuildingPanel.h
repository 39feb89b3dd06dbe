#pragma once
#include "scene/world_ui/SceneUI.h"

// What floats over a plot: the template "HomeBuildingUI" holds a class of these. It is opened with the plot's id.
class HomeBuildingPanel : public SceneUI {
 public:
  virtual void Refresh() = 0;  // after a change of the plot
};
