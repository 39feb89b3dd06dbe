/*
 * Averages the frames over at least half a second: 31 frames in 0.5 seconds read "62.0 FPS".
 */
#include "features/player/identity/FPSCounter.h"

static Class<FPSCounter> fPSCounterEntry{"FPSCounter"};

void FPSCounter::OnFrame() {
  constexpr double interval = 0.5;
  ++frames;
  const double passed = TheClock().Real() - since;
  if (passed < interval) return;
  label->SetText(fmt::format("{:.1f} FPS", frames / passed));
  since += passed;
  frames = 0;
}
