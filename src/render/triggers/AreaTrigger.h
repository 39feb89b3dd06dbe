#pragma once
#include "engine/nodes/Component.h"

// Tells the home land of whatever enters, stays in and leaves its volume.
class AreaTrigger : public Component {
 public:
  void OnTriggerEnter(Collider&) override;
  void OnTriggerStay(Collider&) override;
  void OnTriggerLeave(Collider&) override;
};
