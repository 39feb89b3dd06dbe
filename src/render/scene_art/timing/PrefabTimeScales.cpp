/*
 * Multiplies the game's clock by a factor taken from a list of time points. Each enabled component
 * has one entry in a shared Pace, which rebuilds the clock's scale from all entries at each
 * change. OnEnable makes the entry, OnFrame renews it and OnDisable takes it out.
 */
#include "render/scene_art/timing/PrefabTimeScales.h"

static Class<PrefabTimeScales> prefabTimeScalesEntry{"PrefabTimeScales"};

namespace {
// Several may slow the game at once, and with the last one its own pace is back.
struct Pace {
  float usual = 1;
  std::map<const PrefabTimeScales*, float> factors{};

  void Slow(const PrefabTimeScales& by, float factor) {
    // Read only while there are no entries, or a scale already slowed would be kept as the usual
    // one.
    if (factors.empty()) usual = TheClock().scale;
    factors[&by] = factor;
    Apply();
  }
  void LetGo(const PrefabTimeScales& by) {
    if (factors.erase(&by) > 0) Apply();
  }
  void Apply() const {
    TheClock().scale = usual;
    for (const auto& [by, factor] : factors) TheClock().scale *= factor;
  }
};
}

void PrefabTimeScales::OnEnable() {
  The<Pace>().Slow(*this, 1);
  currTimeline = 0;
  if (slowers->empty()) return SetEnabled(false);
  index = slowers->front().timePoint > 0 ? -1 : 0;
}

void PrefabTimeScales::OnFrame() {
  if (slowers->empty()) return SetEnabled(false);
  currTimeline += TheClock().unscaledDelta;
  const bool isListed = index >= 0 && index < std::ssize(*slowers);
  The<Pace>().Slow(*this, isListed ? (*slowers)[index].slowFactor : 1);
  const auto isPassed = [&](const Slower& slower) { return slower.timePoint < currTimeline; };
  // The last point passed: with points at 1 and 3, two seconds give 1 - 1 = 0, and before the
  // first it is -1. It takes effect in the next frame, as Slow has already run.
  index = static_cast<int>(std::ranges::count_if(*slowers, isPassed)) - 1;
  ShowFigures();
}

void PrefabTimeScales::OnDisable() {
  The<Pace>().LetGo(*this);
  overlay.reset();
}

void PrefabTimeScales::ShowFigures() {
  if (!overlay) {
    label = overlay.emplace().Add<Text>("timeScale", {0, 0, 100, 100});
    label->SetTakesPointer(false);
  }
  if (label) label->SetMain(fmt::format("{} {} {}", TheClock().scale, TheClock().delta, currTimeline));
}
