/*
 * Moves a node along a cubic curve between two others, frame by frame, and calls back on arrival.
 * Connect comes before StartMove; an end that is not set is replaced by the component's own node.
 */
#include "features/heroes/LevelUpEffectLine.h"

#include "base/Clock.h"

static Class<LevelUpEffectLine> levelUpEffectLineEntry{"LevelUpEffectLine"};

void LevelUpEffectLine::Connect(const Node& from, const Node& to) {
  start = from;
  end = to;
}

void LevelUpEffectLine::StartMove(Callback<void()> arrived) {
  // Stops an earlier flight, whose callback is then never called.
  Reset();
  target->SetActive(true);
  flight = Run(Fly(std::move(arrived)));
}

void LevelUpEffectLine::Reset() {
  flight.Stop();
  target->SetActive(false);
  target->SetPosition(At(0));
}

// Along a curve that leaves upwards and comes in from the side.
Vec3 LevelUpEffectLine::At(float way) const {
  const Vec3 from = (start ? *start : node).Position(), to = (end ? *end : node).Position(), across = to - from;
  // From (0, 0) to (100, 200) the bow is (60, 30). Added to both ends it gives the inner control
  // points (60, 30) and (160, 230), so halfway the spark is at (95, 122.5) instead of (50, 100).
  const Vec3 bow{across.y * 0.3f, std::abs(across.x) * 0.3f, 0};
  const Vec3 a = Lerp(from, from + bow, way), b = Lerp(from + bow, to + bow, way), c = Lerp(to + bow, to, way);
  return Lerp(Lerp(a, b, way), Lerp(b, c, way), way);
}

Routine LevelUpEffectLine::Fly(Callback<void()> arrived) {
  // The floor of 0.01 makes the loop end even with a speed of 0 or less. At speed 1 a flight takes
  // one second.
  for (float way = 0; way < 1; way += std::max(*speed, 0.01f) * TheClock().delta) {
    // The curve is worked out anew each frame, so it follows ends that move.
    target->SetPosition(At(way));
    co_await NextFrame();
  }
  target->SetActive(false);
  arrived();
}
