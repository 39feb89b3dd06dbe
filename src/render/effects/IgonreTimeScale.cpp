/*
 * Drives particles, animators and clips below its node by unscaled time, so they go on when the
 * game is slowed or paused. Init collects them and restarts the progress; parts added later wait
 * for the next Init. OnFrame checks each handle, as a part may be gone by then.
 */
#include "render/effects/IgonreTimeScale.h"

#include "base/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipList.h"
#include "engine/looks/Particles.h"
#include "engine/templates/Class.h"

static Class<IgonreTimeScale> igonreTimeScaleEntry{"IgonreTimeScale", {{"Init", &IgonreTimeScale::Init}}};

void IgonreTimeScale::Init() {
  const auto collect = [this]<class T>(std::vector<Handle<T>>& into) {
    into.clear();
    for (T* part : node.GetAllBelow<T>(true)) into.emplace_back(*part);
  };
  isEnable = true;
  m_progressTime = 0;
  collect(m_particles);
  collect(m_animators);
  collect(m_animations);
}

void IgonreTimeScale::OnFrame() {
  if (!isEnable) return;
  const float passed = TheClock().unscaledDelta;
  m_progressTime += passed;
  for (Particles* particles : m_particles) {
    if (particles) particles->Simulate(passed, false, false);
  }
  for (Animator* animator : m_animators) {
    if (animator) animator->SetUnscaled(true);
  }
  for (ClipList* animation : m_animations) {
    auto* state = animation ? animation->Find("") : nullptr;
    // A length of 0 would make the fmod below yield no number.
    if (!state || state->Length() <= 0) continue;
    const float length = state->Length();
    // At 2.5 seconds, a clip of length 2 stands at 0.5 if it loops and otherwise rests at 2.
    state->time = state->clip->loop ? std::fmod(m_progressTime, length) : std::min(m_progressTime, length);
    state->clip->Pose(animation->node, state->time);
  }
}
