/*
 * Sets the bar to the current share of the total, held within 0 and 1, and lights the first marks;
 * a stage count other than the marks' changes nothing.
 */
#include "features/mini_games/lucky_cards/SliderAndStars.h"

static Class<SliderAndStars> sliderAndStarsEntry{"SliderAndStars"};

void SliderAndStars::SetValue(int totalNumber, int currentNumber, int totalStage, int currentState) {
  if (totalStage != marks.Count()) return;
  slider = totalNumber > 0 ? Clamp01(static_cast<float>(currentNumber) / static_cast<float>(totalNumber)) : 0.f;
  for (int i = 0; i < totalStage; ++i) marks[static_cast<size_t>(i)].SetActive(i < currentState);
}
