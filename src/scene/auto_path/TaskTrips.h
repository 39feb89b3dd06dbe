#pragma once
#include "engine/nodes/Component.h"

// Sends the player where the goals of tasks ask, and does there what they ask. It sits on the player's object; the
// trips that it begins outlive it.
class TaskTrips : public Component {
 public:
  void OnEnable() override;
};
