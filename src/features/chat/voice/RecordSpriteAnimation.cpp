/*
 * Shows the pictures up to the current step and moves on by unscaled time, starting over after the
 * last.
 */
#include "features/chat/voice/RecordSpriteAnimation.h"

#include "base/Clock.h"

static Class<RecordSpriteAnimation> recordSpriteAnimationEntry{"RecordSpriteAnimation"};

void RecordSpriteAnimation::StartPlay() {
  isPlaying = true;
  passed = 0;
  step = 0;
  ShowStep();
}

void RecordSpriteAnimation::OnFrame() {
  if (!isPlaying || Images.size() == 0 || Frames <= 0) return;
  passed += static_cast<float>(TheClock().unscaledDelta);
  if (passed <= 1 / Frames) return;
  // The remainder is kept, so the pace holds: at 4 a second, 0.27 passed leaves 0.02.
  passed -= 1 / Frames;
  step = (step + 1) % Images.size();
  ShowStep();
}

void RecordSpriteAnimation::ShowStep() {
  for (size_t i = 0; i < Images.size(); ++i) Images[i].node.SetActive(i <= step);
}

template ClassInfo& ClassInfo::Of<RecordSpriteAnimation>();
