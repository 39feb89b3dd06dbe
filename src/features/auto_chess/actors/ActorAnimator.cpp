/*
 * Passes each call on to the animator of the actor's model. The animator is looked up anew for
 * every call, so a model that arrives late or is replaced needs no notice here. Without a display
 * component or an animator the call is dropped, not kept for later.
 */
#include "features/auto_chess/actors/ActorAnimator.h"

#include "engine/animation/Animator.h"
#include "features/auto_chess/actors/ActorDisplayCmpt.h"

Animator* ActorAnimator::Model() const {
  const auto* display = OwnActor().Display();
  return display ? display->TryGetEnjinAnimator() : nullptr;
}

void ActorAnimator::SetIntParam(std::string_view name, int value) const {
  // Flags come this way too: SetBoolParam sends true as 1 and false as 0.
  if (auto* model = Model()) model->SetParameter(name, static_cast<float>(value));
}
void ActorAnimator::SetTrigget(std::string_view name) const {
  if (auto* model = Model()) model->SetTrigger(name);
}
void ActorAnimator::SetAnimCtrSpeed(float speed) const {
  if (auto* model = Model()) model->SetSpeed(speed);
}
void ActorAnimator::PlayAnimator(std::string_view aniName) const {
  if (auto* model = Model()) model->Play(aniName);
}
void ActorAnimator::PlayCrossFade(std::string_view aniName, float transitionDuration, int layer,
                                  float normalizedTime) const {
  if (auto* model = Model()) model->CrossFade(aniName, transitionDuration, layer, normalizedTime);
}
