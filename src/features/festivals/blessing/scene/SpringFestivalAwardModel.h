#pragma once
#include "engine/nodes/Component.h"

// A box by the blessing tree: whoever taps it gets what is in it.
class SpringFestivalAwardModel : public Component {
 public:
  static inline Handle<Node> boxAwardClicked;  // the last one

 private:
  void OnEnable() override;
  void OnTap();
};
