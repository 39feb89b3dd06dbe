#pragma once
#include "engine/space/Collider.h"

// Passes on who comes into the volume of its node, and who leaves it.
class ScanningTrigger : public Component {
 public:
  Callback<void(Collider&)> OnTriggerEnterCallback, OnTriggerExitCallback;

  void OnTriggerEnter(Collider& other) override { OnTriggerEnterCallback(other); }
  void OnTriggerLeave(Collider& other) override { OnTriggerExitCallback(other); }
};
