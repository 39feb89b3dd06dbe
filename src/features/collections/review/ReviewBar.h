#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"

// How much the collection of heroes and ships is worth, and what the next reward takes.
class ReviewBar : public Component {
 public:
  void RefreshBar();
  Routine Grow(int gain);  // counts up

 private:
  void OnClickBuff();
  void ShowValue(float value);

  Ui<Slider> slider{this, "slider"};
  Ui<Text> showValue{this, "showValue"}, showTotalValue{this, "showTotalValue"};
  Ui<Node> selectEffect{this, "selectEffect"};  // the next reward can be claimed
  Ui<Button> buffBtn{this, "buffBtn", &ReviewBar::OnClickBuff};
  float shown = 0;
};
