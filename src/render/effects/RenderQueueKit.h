#pragma once
#include "engine/templates/Ui.h"

// Fixes when an effect is drawn. It changes the shared materials, so all that is drawn with them follows.
class RenderQueueKit : public Component {
 public:
  Setting<int> renderQ{this, "renderQ", 3000};

  void OnEnable() override;
};
