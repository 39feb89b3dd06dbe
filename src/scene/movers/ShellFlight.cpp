/*
 * Moves the node along the arc by elapsed time, following a live target, and calls back on
 * landing. A new `Shoot` in mid-flight replaces the old shot, whose callback is then not called.
 */
#include "scene/movers/ShellFlight.h"

#include "base/Clock.h"

ShellFlight::Arc ShellFlight::Lobbed(float rise) {
  return [rise](const Vec3& from, const Vec3& to, float progress) {
    // The control point of a quadratic curve: over a level distance of 100 with a rise of 0.1 it
    // lies 10 up, and the curve is 5 up at half progress.
    const Vec3 bend = from + (to - from) * 0.6f + Vec3::up * (Distance(from, to) * rise);
    return Lerp(Lerp(from, bend, progress), Lerp(bend, to, progress), progress);
  };
}

void ShellFlight::Shoot(Shot next) {
  shot = std::move(next);
  start = node.Position();
  end = shot->aim + (shot->target ? shot->target->Position() : Vec3());
  passTime = 0;
}

void ShellFlight::OnFrame() {
  if (!shot) return;
  if (shot->target) end = shot->target->Position() + shot->aim;
  passTime += TheClock().delta;
  // A flight of zero seconds lands in its first frame.
  const float progress = shot->seconds > 0 ? Clamp01(passTime / shot->seconds) : 1;
  const Vec3 next = shot->arc(start, end, progress);
  // Must precede the move, after which `next` would be the node's own place.
  node.LookAt(next);
  node.SetPosition(next);
  if (progress < 1) return;
  const auto arrived = std::move(shot->arrived);
  // Cleared before the call, so that the callback may shoot again.
  shot.reset();
  arrived();
}
