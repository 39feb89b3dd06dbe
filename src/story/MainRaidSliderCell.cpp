#include "story/MainRaidSliderCell.h"

#include "base/Clock.h"

static Class<MainRaidSliderCell> mainRaidSliderCellEntry{"MainRaidSliderCell"};

void MainRaidSliderCell::Init(float sliderTime, const std::string& desc) {
  SetText(desc);
  Run(Fill(sliderTime));
}

Routine MainRaidSliderCell::Fill(float sliderTime) {
  for (float elapsed = 0; elapsed < sliderTime; elapsed += TheClock().delta) {
    SetSlider(elapsed / sliderTime);
    co_await NextFrame();
  }
  Destroy(&node);
}
