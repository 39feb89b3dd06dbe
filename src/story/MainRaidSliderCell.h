#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"

// A bar that fills while something of the story takes its time.
class MainRaidSliderCell : public Component {
 public:
  void Init(float sliderTime, const std::string& desc);  // fills by itself, and goes
  void SetText(const std::string& text) { lable = text; }
  void SetSlider(float value) { slider = value; }

 private:
  Routine Fill(float sliderTime);

  Ui<Slider> slider{this, "slider"};
  Ui<Text> lable{this, "lable"};
};
