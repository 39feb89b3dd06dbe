#pragma once
#include "base/Clock.h"
#include "engine/text/Text.h"

// Writes the frames of a second into the label of its node.
class FPSCounter : public Component {
 public:
  void OnFrame() override;

 private:
  Needs<Text> label{this};
  double since = TheClock().Real();
  int frames = 0;
};
