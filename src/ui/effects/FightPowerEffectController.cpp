#include "ui/effects/FightPowerEffectController.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"

static Class<FightPowerEffectController> fightPowerEffectControllerEntry{"FightPowerEffectController"};

void FightPowerEffectController::SetTargetValue(int64_t value, Callback<void()> onStop) {
  m_targetValue = std::abs(value);
  m_onStopCallBack = std::move(onStop);
  Show(m_targetValue < 10 || DurationgTime <= 0 ? m_targetValue : 0);
}

void FightPowerEffectController::OnFrame() {
  if (m_curValue == m_targetValue) return;
  const double step = std::ceil(static_cast<double>(m_targetValue) / DurationgTime * TheClock().delta);
  Show(m_curValue + std::min(ToInt<int64_t>(step), m_targetValue - m_curValue));
}

void FightPowerEffectController::Show(int64_t value) {
  m_curValue = value;
  if (auto* label = node.GetBelow<Text>(true)) label->SetText(std::to_string(value));
}

template ClassInfo& ClassInfo::Of<FightPowerEffectController>();
