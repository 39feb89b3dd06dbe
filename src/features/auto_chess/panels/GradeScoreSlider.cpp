/*
 * Moves a score from its start towards its end one point at a time, reporting each step through a
 * callback.
 */
#include "features/auto_chess/panels/GradeScoreSlider.h"

#include "engine/nodes/Engine.h"

void GradeScoreSlider::InitSlider(const SliderData& data, OnUpdate onUpdate, OnEnd onEnd) {
  sliderData = data;
  onSliderUpdate = std::move(onUpdate);
  onSliderEnd = std::move(onEnd);
  _ExpValue = data.startExp;
  _sliderSpeed = data.sliderSpeed;
}

void GradeScoreSlider::TickSlider() {
  if (IsFinished()) {
    if (onSliderEnd) onSliderEnd(sliderData.endNextrade, _ExpValue, sliderData.backExp);
    return;
  }
  // _sliderSpeed is the time left until the next step, and is refilled once it drops below zero.
  if (_sliderSpeed >= 0) _sliderSpeed -= TheClock().delta;
  if (_sliderSpeed >= 0) return;
  _sliderSpeed = sliderData.sliderSpeed;
  // From 30 to 27 it counts down: 29, 28, 27.
  _ExpValue += sliderData.startExp <= sliderData.endExp ? 1 : -1;
  // Without a positive backExp the bar counts as full, which also avoids dividing by zero.
  const float ratio = sliderData.backExp > 0 ? float(_ExpValue) / float(sliderData.backExp) : 1;
  if (onSliderUpdate) onSliderUpdate(ratio, _ExpValue, sliderData.backExp, sliderData.isMax);
}
