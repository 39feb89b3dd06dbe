/*
 * Starts the animations that are due, updates the running ones and drops the finished.
 */
#include "story/dialogs/animations/DialogAnimation.h"

void DialogAnimationController::Update(float time) {
  isDone = animations.empty();
  // Backwards, so that erasing one leaves the indices still to come valid.
  for (size_t i = animations.size(); i-- > 0;) {
    DialogAnimation& animation = *animations[i];
    if (!animation.isExecuted) {
      if (time < animation.startTime) continue;
      animation.isExecuted = true;
      animation.isDone = false;
      animation.DoExecute();
    } else if (animation.isDone) {
      animations.erase(animations.begin() + static_cast<std::ptrdiff_t>(i));
    } else {
      animation.DoUpdate(time);
    }
  }
}
