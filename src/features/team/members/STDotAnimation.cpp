/*
 * Lights dots in turn from OnFrame, with processStep as the next dot to light and a negative value
 * as standstill.
 */
#include "features/team/members/STDotAnimation.h"

#include "base/Clock.h"

static Class<STDotAnimation> sTDotAnimationEntry{"STDotAnimation"};

void STDotAnimation::OnStart() {
  for (Image* dot : controlDots) dot->SetEnabled(false);
}

void STDotAnimation::StartAnimation() {
  lastTime = TheClock().time;
  processStep = 0;
}

void STDotAnimation::OnFrame() {
  if (processStep < 0 || TheClock().time - lastTime < deltaTime) return;
  const int count = controlDots.Count();
  if (processStep < count) controlDots[processStep].SetEnabled(true);
  lastTime = TheClock().time;
  // With 5 dots, steps 0 to 4 light one each. Step 5 lights none, so the full row lasts one more
  // second; then dots 1 to 4 go out and step 1 follows.
  if (++processStep <= count) return;
  for (int i = 1; i < count; ++i) controlDots[i].SetEnabled(false);
  processStep = 1;
}
