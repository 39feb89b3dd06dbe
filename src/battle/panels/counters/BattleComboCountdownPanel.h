#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Image.h"
#include "ui/tweens/UGUITweens.h"

// How long the player may still chain a skill. In its second half it pulses ever faster.
class BattleComboCountdownPanel : public Component {
 public:
  void Show(float seconds, float progress);  // the bar begins that full
  void OnFrame() override;

 private:
  void Draw();

  Ui<Text> countdownLabel{this, "countdownLabel"};
  Ui<Image> countdownBar{this, "countdownBar"};
  Needs<UGUITweenScale> particleTween{this};
  Setting<float> particleTweenMinDuration{this, "particleTweenMinDuration", 0.08f};
  Setting<float> particleTweenMaxDuration{this, "particleTweenMaxDuration", 0.5f};
  float countdownTime = 0, initProgress = 0, timeLeft = 0;
};
