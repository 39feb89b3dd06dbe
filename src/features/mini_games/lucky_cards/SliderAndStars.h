#pragma once
#include "engine/widgets/Slider.h"

// A bar with a star for each stage that has been reached.
class SliderAndStars : public Component {
 public:
  void SetValue(int totalNumber, int currentNumber, int totalStage, int currentState);

 private:
  UiList<Node> marks{this, "marks", 3};
  Ui<Slider> slider{this, "slider"};
};
