#include "startup/loading/Curtain.h"

#include "startup/loading/LoadingPanel.h"

Hold LowerCurtain(CurtainFall falls) {
  auto* panel = LoadingPanel::Instance();
  return panel ? panel->LowerCurtain(falls) : nullptr;
}

void LowerCurtainFor(float seconds, CurtainFall falls) {
  if (auto* panel = LoadingPanel::Instance()) panel->CallLater(seconds, [curtain = panel->LowerCurtain(falls)] {});
}

Routine BehindCurtain(float seconds, Callback<void()> change) {
  const Hold curtain = LowerCurtain();
  co_await Seconds(seconds);
  change();
}
