/*
 * Watches the root animator and, when its state's name changes, plays that state on the bound
 * animators that accept the clip. OnFrame does the watching, IsAnimBind chooses by clip name and
 * bind type, and Mirror plays the state and tells the model kit and the listener. An animator has
 * one binding at most, as binding it again replaces the old one.
 */
#include "battle/presentation/MutiAnimatorBinder.h"

#include "render/models/AniName.h"
#include "render/models/ModelRenderKit.h"

void MutiAnimatorBinder::BindAnimator(Animator& animator, int bindType, std::vector<std::string> forceBindAniNames,
                                      OnPlay onPlay) {
  RemoveAnimator(&animator);
  bindAnims.push_back({animator, bindType, std::move(forceBindAniNames), std::move(onPlay)});
}

void MutiAnimatorBinder::RemoveAnimator(const Animator* animator) {
  std::erase_if(bindAnims, [&](const AnimatorBindInfo& bound) { return bound.animator.Get() == animator; });
}

void MutiAnimatorBinder::OnFrame() {
  if (!rootAnim || !rootAnim->node.ActiveInTree()) return;
  const AnimatorState state = rootAnim->State();
  if (state.name == curStateName) return;
  // Kept even when nothing is bound, so an animator bound later joins at the next change of state.
  curStateName = state.name;
  if (bindAnims.empty()) return;
  const auto clips = rootAnim->Playing();
  const std::string aniName = clips.empty() ? "" : clips.front()->name;
  for (const AnimatorBindInfo& bound : std::vector(bindAnims)) {  // a listener may unbind
    if (bound.animator && bound.IsAnimBind(aniName)) bound.Mirror(state, aniName);
  }
}

bool MutiAnimatorBinder::AnimatorBindInfo::IsAnimBind(std::string_view aniName) const {
  // The two stand clips reach all bound animators; a clip named attack2 also reaches those bound
  // with Attack, and the listed names work with each type.
  return bindType == All || aniName == AniName::STAND || aniName == AniName::STANDFIGHT ||
         (bindType == Attack && aniName.starts_with("attack")) || std::ranges::count(bindAniNames, aniName) > 0;
}

void MutiAnimatorBinder::AnimatorBindInfo::Mirror(const AnimatorState& state, const std::string& aniName) const {
  const auto playing = animator->Playing();
  // A bound animator that plays another clip goes back to guard through the state named after the
  // clip, whatever the body's state is called.
  const bool returnsToGuard = aniName == AniName::STANDFIGHT && !playing.empty() && playing.front()->name != aniName;
  animator->Play(returnsToGuard ? aniName : state.name, 0, state.time);
  if (auto* kit = animator->node.Get<ModelRenderKit>(); kit && !aniName.empty()) kit->OnBodyAnimationPlay(aniName);
  onPlay(aniName);
}
