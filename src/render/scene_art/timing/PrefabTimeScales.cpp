#include "render/scene_art/timing/PrefabTimeScales.h"

static Class<PrefabTimeScales> prefabTimeScalesEntry{"PrefabTimeScales"};

void PrefabTimeScales::OnEnable() {
  currTimeScale = TheClock().scale;
  currTimeline = 0;
  if (slowers->empty()) return SetEnabled(false);
  index = slowers->front().timePoint > 0 ? -1 : 0;
}

void PrefabTimeScales::OnFrame() {
  if (slowers->empty()) return SetEnabled(false);
  currTimeline += TheClock().unscaledDelta;
  const bool isListed = index >= 0 && index < std::ssize(*slowers);
  TheClock().scale = (isListed ? (*slowers)[index].slowFactor : 1) * currTimeScale;
  const auto isPassed = [&](const Slower& slower) { return slower.timePoint < currTimeline; };
  index = static_cast<int>(std::ranges::count_if(*slowers, isPassed)) - 1;
  ShowFigures();
}

void PrefabTimeScales::OnDisable() {
  TheClock().scale = currTimeScale;
  overlay.reset();
}

void PrefabTimeScales::ShowFigures() {
  if (!overlay) {
    label = overlay.emplace().Add<Text>("timeScale", {0, 0, 100, 100});
    label->SetTakesPointer(false);
  }
  if (label) label->SetMain(fmt::format("{} {} {}", TheClock().scale, TheClock().delta, currTimeline));
}
