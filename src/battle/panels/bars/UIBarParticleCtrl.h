#pragma once
#include "engine/looks/Renderer.h"

class ProgressBarByMask;

// Carries an effect along the end of a bar's fill. Renderers below it slide their mask with the bar.
class UIBarParticleCtrl : public Component {
 public:
  void Follow(ProgressBarByMask& bar);

 private:
  void OnBarValueChange();

  Ui<Node> positionChange{this, "positionChange"};
  Setting<float> fromValue{this, "fromValue", -0.28f}, toValue{this, "toValue", 0.8f};
  Setting<float> startX{this, "startX"}, endX{this, "endX"};
  Handle<ProgressBarByMask> progressBar;
};
