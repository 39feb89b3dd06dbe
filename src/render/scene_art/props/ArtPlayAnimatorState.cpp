/*
 * Waits until a probe reports the model visible, plays the waiting state, counts the delay and
 * fades into the final state, then disables itself. The probe's events only flip a flag; the work
 * is done each frame.
 */
#include "render/scene_art/props/ArtPlayAnimatorState.h"

#include "engine/animation/Animator.h"
#include "engine/looks/Renderer.h"

static Class<ArtVisibilityProbe> visibilityProbeEntry{"ArtVisibilityProbe"};
static Class<ArtPlayAnimatorState> playAnimatorStateEntry{"ArtPlayAnimatorState"};

void ArtPlayAnimatorState::OnStart() {
  // A probe already below the node is used first; otherwise one is added beside the first
  // renderer, and without a renderer nothing plays.
  if (auto* probe = node.GetBelow<ArtVisibilityProbe>()) return AttachProbe(*probe);
  if (auto* renderer = node.GetBelow<Renderer>()) AttachProbe(renderer->node.Add<ArtVisibilityProbe>());
}

void ArtPlayAnimatorState::AttachProbe(ArtVisibilityProbe& probe) {
  _probe = probe;
  probe.OnBecameVisibleEvent.Add({this, &ArtPlayAnimatorState::Appear});
  probe.OnBecameInvisibleEvent.Add({this, &ArtPlayAnimatorState::Vanish});
  probe.OnDestroyEvent.Add({this, &ArtPlayAnimatorState::DetachProbe});
}

// Takes back exactly what `AttachProbe` added. It runs when either side is destroyed, so neither
// calls or keeps the other afterwards.
void ArtPlayAnimatorState::DetachProbe(ArtVisibilityProbe& probe) {
  probe.OnBecameVisibleEvent.Remove({this, &ArtPlayAnimatorState::Appear});
  probe.OnBecameInvisibleEvent.Remove({this, &ArtPlayAnimatorState::Vanish});
  probe.OnDestroyEvent.Remove({this, &ArtPlayAnimatorState::DetachProbe});
  _probe = nullptr;
}

void ArtPlayAnimatorState::OnDestroy() {
  if (_probe) DetachProbe(*_probe);
}

void ArtPlayAnimatorState::FadeTo(const std::string& next, float seconds) const {
  if (auto* animator = node.Get<Animator>()) animator->CrossFadeSeconds(next, seconds);
}

void ArtPlayAnimatorState::OnFrame() {
  // Out of view the timer pauses but keeps its count.
  if (!_visible) return;
  if (!std::exchange(_waitStatePlayed, true)) FadeTo(waitState, 0);
  // Even a delay of 0 spends one visible frame here, so the waiting state starts a frame before
  // the fade.
  if (_delayTimer <= delay) {
    _delayTimer += TheClock().delta;
  } else if (!std::exchange(_statePlayed, true)) {
    FadeTo(state, tranDuration);
    SetEnabled(false);
  }
}
