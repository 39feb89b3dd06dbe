#pragma once
#include "engine/templates/Ui.h"

// Counts the first label below it up to a number, whose sign the picture around it tells.
class FightPowerEffectController : public Component {
 public:
  Setting<float> DurationgTime{this, "DurationgTime", 0.7f};

  void SetTargetValue(int64_t value, Callback<void()> onStop = {});  // `onStop`: when it is shown no longer

  void OnFrame() override;
  void OnDisable() override { m_onStopCallBack(); }

 private:
  void Show(int64_t value);

  int64_t m_targetValue = 0, m_curValue = 0;
  Callback<void()> m_onStopCallBack;
};
extern template ClassInfo& ClassInfo::Of<FightPowerEffectController>();
