#include "ui/texts/LabelNumRoll.h"

#include "engine/templates/Class.h"

static Class<LabelNumRoll> labelNumRollEntry{"LabelNumRoll"};

void LabelNumRoll::RollUpTo(double amount, Callback<void()> whenOver) {
  SetRoll1(0, amount, amount / usualSteps, std::move(whenOver));
}

void LabelNumRoll::SetRoll(double start, double end, Callback<void()> whenOver, Callback<void()> afterStep) {
  startNum = start;
  endNum = end;
  flyOver = std::move(whenOver);
  UpdateRoll = std::move(afterStep);
  startRoll = true;
}

void LabelNumRoll::SetRoll1(double start, double end, double step, Callback<void()> whenOver,
                            Callback<void()> afterStep, std::string tail) {
  valuePer = step;
  tailText = std::move(tail);
  SetRoll(start, end, std::move(whenOver), std::move(afterStep));
}

void LabelNumRoll::SetForm(double step, std::string front, std::string tail, bool isUp, std::string form, float pause) {
  valuePer = step;
  frontText = std::move(front);
  tailText = std::move(tail);
  directionUp = isUp;
  m_form = std::move(form);
  speed = pause;
}

void LabelNumRoll::StopRoll1(bool isChangeATab) {
  startRoll = false;
  if (!isChangeATab) SetTextDirect(text::Of(endNum));
}

void LabelNumRoll::OnFrame() {
  if (!startRoll || (speed > 0 && (delta += TheClock().delta) < speed)) return;
  delta = 0;
  const double goal = directionUp ? endNum : std::max(endNum, 0.0);
  if (directionUp ? startNum >= goal : startNum <= goal) {
    startRoll = false;
    if (directionUp) Write();
    if (const auto whenOver = std::exchange(flyOver, {})) whenOver();
    return;
  }
  const double step = valuePer > 0 ? valuePer : std::abs(goal - startNum);  // else it would never arrive
  startNum = directionUp ? std::min(goal, startNum + step) : std::max(0.0, startNum - step);
  Write();
  if (UpdateRoll) UpdateRoll();
}

void LabelNumRoll::Write() { SetTextDirect(frontText + text::Format(m_form, startNum) + tailText); }
