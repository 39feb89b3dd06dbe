#pragma once
#include "engine/looks/Light.h"

// Beside a light of a cutscene. Of several active ones the last in the frame is the one that counts.
class PlotClipLight : public Component {
 public:
  Needs<::Light> light{this};
  void OnFrame() override;
};
