#pragma once
#include <deque>

#include "engine/widgets/Plate.h"
#include "engine/widgets/Slider.h"

// Makes the bar on its node run full once for each level gained. A flash shows beforehand how far it will get.
//   Ui<LevelUpFlashSlider> bar{this, "bar"};            // outline: bar.bar &expBar  m_Flashslider.cover
//   bar->SetToPercent(bar->GetFrom(), 0.4f, 3, finished, reachedEnd);   // full twice, then to 40 %
class LevelUpFlashSlider : public Component {
 public:
  float GetFrom() const;
  void SetSliderValue(float percent);  // at once
  void SetFlashToPerCent(float percent);
  // One after the other, if there are several. `reachedEnd` comes each time that the bar was full and begins anew.
  void SetToPercent(float from, float percent, int times, Callback<void()> finished, Callback<void()> reachedEnd);
  bool IsPlaying() const { return !m_cmdQueue.empty() || !playing.Done(); }
  void StopTween();  // the bar stays where it is, and nobody is told

  void OnLateFrame() override;

 private:
  struct LevelUpFlashSliderCmd {
    float from, percent;
    int times;
    Callback<void()> finished, reachedEnd;
  };
  Routine ProcessCmd(LevelUpFlashSliderCmd cmd);
  Routine RunTo(float from, float percent);

  Maybe<Plate> m_Flashslider{this, "m_Flashslider"};
  Setting<float> secondsOfPass{this, "secondsOfPass", 0.5f};
  std::deque<LevelUpFlashSliderCmd> m_cmdQueue;
  Running playing;
};
