#pragma once
#include "engine/templates/Ui.h"

// A click shows or hides its target.
class UGUIButtonActivate : public Component {
 public:
  Maybe<Node> target{this, "target"};
  Setting<bool> state{this, "state", true};

  void OnClick(PointerEvent& event) override;
};
extern template ClassInfo& ClassInfo::Of<UGUIButtonActivate>();
