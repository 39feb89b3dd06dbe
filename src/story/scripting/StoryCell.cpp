/*
 * Counts down a command's delay, calls Begin once, and calls Go on later updates.
 */
#include "story/scripting/StoryCell.h"

void StoryCell::Update(float seconds) {
  if (isFinished) return;
  if (hasBegun) return Go(seconds);
  // With a delay of 0.5 and frames of 0.25, two updates leave exactly 0 and the third begins.
  if ((timeLeft -= seconds) >= 0) return;
  hasBegun = true;
  Begin();
}

void StoryCell::Reset() {
  lasting.End();
  timeLeft = delayTime;
  hasBegun = isFinished = false;
}
