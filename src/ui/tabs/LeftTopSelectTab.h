#pragma once
#include "engine/templates/Ui.h"

// Tabs that are nothing but two looks each; a template binds their buttons to `Switch`.
class LeftTopSelectTab : public Component {
 public:
  void Switch(int index);

  Callback<void(int index)> selectAction;
  UiList<Node> selectObject{this, "selectObject", 0}, unSelectObject{this, "unSelectObject", 0};
};
extern template ClassInfo& ClassInfo::Of<LeftTopSelectTab>();
