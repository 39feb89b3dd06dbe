#pragma once
#include "engine/templates/Ui.h"

// Shows a part of a scene or page only to players for whom a feature is open; asks once.
class SwitchConditionShowHide : public Component {
 public:
  Setting<std::string> switchName{this, "switchName"};
  Maybe<Node> showOrHideObj{this, "showOrHideObj"};
  void OnStart() override;
};
extern template ClassInfo& ClassInfo::Of<SwitchConditionShowHide>();
