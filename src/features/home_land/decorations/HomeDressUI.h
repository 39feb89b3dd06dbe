#pragma once
#include "engine/widgets/Button.h"
#include "scene/world_ui/SceneUI.h"

// The button over a decoration plot. It leads the camera there.
class HomeDressUI : public SceneUI {
 public:
  int dressGridId = 0;

 private:
  Ui<Button> chooseBtn{this, "chooseBtn", &HomeDressUI::Choose};
  void Choose();
};
