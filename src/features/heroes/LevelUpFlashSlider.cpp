/*
 * Plays queued fillings of a slider one at a time. SetToPercent only queues; OnLateFrame starts
 * the next command once the running one is done, and ProcessCmd splits it into passes that RunTo
 * animates. StopTween drops both the running command and the waiting ones.
 */
#include "features/heroes/LevelUpFlashSlider.h"

#include "base/Clock.h"

static Class<LevelUpFlashSlider> levelUpFlashSliderEntry{"LevelUpFlashSlider"};

float LevelUpFlashSlider::GetFrom() const {
  const auto* bar = node.Get<Slider>();
  return bar ? bar->Value() : 0;
}

void LevelUpFlashSlider::SetSliderValue(float percent) {
  if (auto* bar = node.Get<Slider>()) bar->SetValue(percent);
}

void LevelUpFlashSlider::SetFlashToPerCent(float percent) {
  if (!m_Flashslider) return;
  m_Flashslider->SetPaint(theme::Paint::Filled);
  m_Flashslider->SetType(Image::Type::Filled);
  m_Flashslider->SetFill(percent);
  m_Flashslider.SetActive(true);
}

void LevelUpFlashSlider::SetToPercent(float from, float percent, int times, Callback<void()> finished,
                                      Callback<void()> reachedEnd) {
  // The start value is fixed here, not when the command's turn comes, so a caller that queues
  // several must give each the value where the one before it ends.
  m_cmdQueue.push_back({from, percent, times, std::move(finished), std::move(reachedEnd)});
}

void LevelUpFlashSlider::StopTween() {
  m_Flashslider.SetActive(false);
  playing.Stop();
  m_cmdQueue.clear();
}

void LevelUpFlashSlider::OnLateFrame() {
  if (m_cmdQueue.empty() || !playing.Done()) return;
  auto next = std::move(m_cmdQueue.front());
  m_cmdQueue.pop_front();
  playing = Run(ProcessCmd(std::move(next)));
}

Routine LevelUpFlashSlider::ProcessCmd(LevelUpFlashSliderCmd cmd) {
  m_Flashslider.SetActive(false);
  // With from 0.6, percent 0.4 and times 3 the bar runs 0.6 to 1, 0 to 1 and 0 to 0.4, and
  // reachedEnd is called twice. With times 1 the loop is skipped and the bar runs straight from
  // 0.6 to 0.4.
  for (int pass = 1; pass < cmd.times; ++pass) {
    co_await RunTo(pass == 1 ? cmd.from : 0, 1);
    cmd.reachedEnd();
  }
  co_await RunTo(cmd.times > 1 ? 0 : cmd.from, cmd.percent);
  cmd.finished();
}

Routine LevelUpFlashSlider::RunTo(float from, float percent) {
  // With secondsOfPass at 0 the loop is skipped, so nothing is divided by zero.
  for (float passed = 0; passed < secondsOfPass; passed += TheClock().delta) {
    SetSliderValue(Lerp(from, percent, passed / secondsOfPass));
    co_await NextFrame();
  }
  // The loop ends before the share reaches 1, so the exact end value is set here.
  SetSliderValue(percent);
}
