#pragma once
#include "engine/nodes/Component.h"

// Effects are made for a UI that is 720 units high, and keep their share of any other.
class UIParticalAutoSizeComponent : public Component {
  void OnStart() override;
};
extern template ClassInfo& ClassInfo::Of<UIParticalAutoSizeComponent>();
