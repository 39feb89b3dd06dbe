#pragma once
#include "engine/templates/Ui.h"
#include "engine/widgets/Image.h"

// Five dots that pass the time: one more lights each second, and all but the first go out again.
class STDotAnimation : public Component {
 public:
  static constexpr double deltaTime = 1;

  void StartAnimation();
  void StopAnimation() { processStep = -1; }  // the dots stay as they are
  void OnStart() override;
  void OnFrame() override;

 private:
  UiList<Image> controlDots{this, "controlDots", 5};
  double lastTime = 0;
  int processStep = -1;
};
