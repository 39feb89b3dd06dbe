/*
 * Keeps a whole number within a range and shows it on a slider and in a text. Slides, clicks and
 * held buttons all end in SetValue, which clamps; a negative timer means that no button is down.
 */
#include "features/equipment/auto_reforge/AdjustNumWithLongBtn.h"

#include "base/Clock.h"

static Class<AdjustNumWithLongBtn> adjustNumWithLongBtnEntry{"AdjustNumWithLongBtn"};

static constexpr float interval = 1;  // what is let go sooner was a click

void AdjustNumWithLongBtn::OnCreate() {
  slider->SetWhole(true);
  addBtn->node.GetOrAdd<HeldButton>().onHold = [this](bool isDown) { Hold(1, isDown); };
  reduecBtn->node.GetOrAdd<HeldButton>().onHold = [this](bool isDown) { Hold(-1, isDown); };
}

void AdjustNumWithLongBtn::SetValue(int value) {
  curNum = std::clamp(value, minNum, maxNum);
  sliderText = curNum;
  slider = static_cast<float>(curNum);
}

void AdjustNumWithLongBtn::SetArea(int min, int max) {
  minNum = min;
  maxNum = std::max(min, max);
  timer = -1;
  slider->SetMin(static_cast<float>(minNum));
  slider->SetMax(static_cast<float>(maxNum));
  SetValue(minNum);
}

void AdjustNumWithLongBtn::OnSlide(float value) {
  if (static_cast<int>(value) != curNum) SetValue(static_cast<int>(value));
}

void AdjustNumWithLongBtn::Hold(int type, bool isDown) {
  if (isDown) {
    timer = 0;
    downType = type;
  } else if (downType == type) {
    if (timer >= 0 && timer < interval) SetValue(curNum + type);
    timer = -1;
    // Up, exit and disable each report a release. After the first, downType is 0, so the others
    // add no second click.
    downType = 0;
  }
}

void AdjustNumWithLongBtn::OnFrame() {
  if (timer < 0) return;
  timer += TheClock().delta;
  // The step grows with the time held: 2 a frame after 1 s, 5 a frame after 2.5 s.
  if (timer >= interval) SetValue(curNum + downType * static_cast<int>(timer / interval * 2));
}
