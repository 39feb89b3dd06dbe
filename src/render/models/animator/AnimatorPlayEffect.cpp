/*
 * Compares the progress of one animator state with a list of points and plays the particles of
 * those within Range. Marks stop an entry from firing again on the following frames; they are
 * cleared when the state is not playing or a round has just begun.
 */
#include "render/models/animator/AnimatorPlayEffect.h"

#include "base/Log.h"
#include "engine/templates/Class.h"
#include "render/models/animator/AnimatorCtrl.h"

static Class<AnimatorPlayEffect> animatorPlayEffectEntry{"AnimatorPlayEffect"};

void AnimatorPlayEffect::OnFrame() {
  constexpr float roundBegins = 0.01f;
  if (!AnimatorCtrl::IsPlaying(animator, *StateName)) return markEffectList.clear();
  const float time = animator->State().time, progress = GetCurPercent(time);
  if (progress <= roundBegins) return markEffectList.clear();

  markEffectList.resize(effectList->size());
  for (size_t i = 0; i < effectList->size(); ++i) {
    const EffectPlayPair& pair = (*effectList)[i];
    // A time of 2.37 is a progress of 0.37, so with a Range of 0.01 a PlayTime of 0.375 fires.
    if (markEffectList[i] || std::abs(pair.PlayTime - progress) > Range) continue;
    markEffectList[i] = true;
    Log::Info("Play :{}", time);
    for (const auto& particles : pair.targetParticleSystems) {
      if (particles) particles->Play();
    }
  }
}
