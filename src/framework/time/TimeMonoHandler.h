#pragma once
#include "engine/nodes/Component.h"

// Steps the timers once a frame. There is one, on the entry object.
class TimeMonoHandler : public Component {
 public:
  static void Attach();  // in place of the one before
  void OnFrame() override;
};
