/*
 * Runs a timer down to zero and draws it each frame as a bar, a label and a pulse.
 */
#include "battle/panels/counters/BattleComboCountdownPanel.h"

#include "base/Clock.h"

void BattleComboCountdownPanel::Show(float seconds, float progress) {
  timeLeft = countdownTime = std::max(seconds, 0.f);
  initProgress = progress;
  node.SetActive(true);
  Draw();
}

void BattleComboCountdownPanel::OnFrame() {
  timeLeft = std::max(timeLeft - TheClock().delta, 0.f);
  Draw();
}

void BattleComboCountdownPanel::Draw() {
  // Opened for 4 seconds at 0.8, the bar stands at 0.4 after 2. A length of 0 gives an empty bar
  // instead of a division by zero.
  const float progress = countdownTime > 0 ? initProgress * timeLeft / countdownTime : 0;
  countdownBar->SetFill(progress);
  countdownLabel = fmt::format("{:.1f}s", timeLeft);

  const bool isUrgent = progress <= 0.5f;
  if (isUrgent != particleTween->Enabled()) particleTween->Sample(0, !isUrgent);
  particleTween->SetEnabled(isUrgent);
  // With the default settings one pulse takes 0.29 seconds at half a bar and 0.08 at the end.
  particleTween->duration = Lerp(*particleTweenMinDuration, *particleTweenMaxDuration, progress);
}
