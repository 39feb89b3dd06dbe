/*
 * Decides whether a request to play a state may go through, and passes it to the layer object for
 * its body part and priority. The play and fade methods run through `Request`, which asks `Admit`,
 * starts the state and then tells the listeners. `allCtrlLayers` holds the shared busy state:
 * `OnFrame` ticks it, the clear methods release it, and `IsHighPrioityBusy` reads it to refuse
 * weaker requests. The static helpers work on any animator and touch none of this.
 */
#include "render/models/animator/AnimatorCtrl.h"

#include "engine/templates/Class.h"
#include "ui/animation/AniExtension.h"

static Class<AnimatorCtrl> animatorCtrlEntry{"AnimatorCtrl"};

Animator* AnimatorCtrl::anim() const {
  // The search result is stored, which is why the link is mutable; while nothing is found, each
  // call searches again.
  if (!*animator) animator = node.GetBelow<Animator>(true);
  return *animator;
}

AnimatorCtrlPriorityLayer* AnimatorCtrl::GetLayer(Priority priority, Layer layer) {
  // Without an animator the list stays empty and the caller gets null, and a later call tries
  // again. Once filled, the vector does not grow, so the pointers handed out stay valid as long as
  // this component lives.
  if (allCtrlLayers.empty() && anim()) {
    // Normal priority gets 1 slot per layer and high gets 16.
    for (const auto& [each, slots] : {std::pair{Priority::Normal, 1}, {Priority::High, 16}}) {
      allCtrlLayers.emplace_back(anim(), Layer::Body, each, slots);
      allCtrlLayers.emplace_back(anim(), Layer::Face, each, slots);
    }
  }
  for (auto& each : allCtrlLayers) {
    if (each.priority == priority && each.layer == layer) return &each;
  }
  return nullptr;
}

// The state must exist on the very layer that is asked for. Body and face do not block each other:
// a busy high face leaves a normal body request free to start.
AnimatorCtrlPriorityLayer* AnimatorCtrl::Admit(std::string_view aniName, Layer layer, Priority priority) {
  return IsAnimExist(aniName, layer) && !IsHighPrioityBusy(priority, layer) ? GetLayer(priority, layer) : nullptr;
}

template <class F>
int AnimatorCtrl::Request(std::string_view aniName, Layer layer, Priority priority, F&& start) {
  auto* admitted = Admit(aniName, layer, priority);
  if (!admitted) return 0;
  const int id = start(*admitted);
  // Listeners run after the start, so they find the new state already requested. Face plays stay
  // silent.
  if (layer == Layer::Body) onAnimationPlay(std::string(aniName));
  return id;
}

int AnimatorCtrl::Play(std::string_view aniName, Layer layer, Priority priority) {
  return Request(aniName, layer, priority, [&](auto& on) { return on.Play(aniName, 1); });
}

int AnimatorCtrl::Play(std::string_view aniName, float normalizedTime, Layer layer, Priority priority) {
  return Request(aniName, layer, priority, [&](auto& on) { return on.Play(aniName, normalizedTime, 1); });
}

int AnimatorCtrl::CrossFade(std::string_view aniName, float normalizedTime, float fadeTime, Layer layer,
                            Priority priority) {
  return Request(aniName, layer, priority, [&](auto& on) { return on.CrossFade(aniName, normalizedTime, fadeTime); });
}

int AnimatorCtrl::CrossFadeInFixedTime(std::string_view aniName, float fadeSeconds, Layer layer, Priority priority) {
  return Request(aniName, layer, priority, [&](auto& on) { return on.CrossFadeInFixedTime(aniName, fadeSeconds); });
}

int AnimatorCtrl::PauseIn(std::string_view aniName, float normalizedTime, Layer layer, Priority priority) {
  // Uses `Admit` directly, because `Request` would tell the listeners and answer 0 instead of -1
  // when refused.
  auto* admitted = Admit(aniName, layer, priority);
  return admitted ? admitted->Play(aniName, normalizedTime, 0) : -1;
}

void AnimatorCtrl::ClearAnimatorLayerState(Layer layer, Priority priority, int instanceId) {
  if (auto* found = GetLayer(priority, layer)) found->ClearPlay(instanceId);
}

void AnimatorCtrl::ClearAnimattorLayer(Layer layer, Priority priority) {
  if (auto* found = GetLayer(priority, layer)) found->Clear();
}

void AnimatorCtrl::ClearLayerInfo() {
  for (auto& layer : allCtrlLayers) layer.Clear();
}

bool AnimatorCtrl::IsLayerBusy(Layer layer, Priority priority) {
  const auto* found = GetLayer(priority, layer);
  return found && found->IsBusy();
}

bool AnimatorCtrl::IsHighPrioityBusy(Priority priority, Layer layer) const {
  return std::ranges::any_of(allCtrlLayers, [=](const auto& each) {
    // Strictly greater, so a high request is not refused because another high one runs. Before the
    // layers are made there is nothing to search and the answer is false.
    return each.layer == layer && each.priority > priority && each.IsBusy();
  });
}

void AnimatorCtrl::OnFrame() {
  for (auto& layer : allCtrlLayers) layer.Tick();
}

void AnimatorCtrl::SetAnimatorSpeed(float speed) {
  if (anim()) anim()->SetSpeed(speed);
}

bool AnimatorCtrl::IsAnimExist(std::string_view aniName, Layer layer) const {
  return anim() && anim()->HasState(aniName, std::to_underlying(layer));
}

float AnimatorCtrl::GetCurrentAniNormalize(Layer layer) const {
  return anim() ? anim()->State(std::to_underlying(layer)).time : 0;
}

std::string AnimatorCtrl::GetCurrentAniName(Layer layer) const {
  if (!anim()) return "";
  const auto clips = anim()->Playing(std::to_underlying(layer));
  // With several clips playing on the layer, the first one counts. This is a clip's name, which
  // need not match the state name given to `Play`.
  return clips.empty() ? "" : clips.front()->name;
}

std::shared_ptr<const Clip> AnimatorCtrl::GetAnimationClip(const Animator* anim, std::string_view aniName) {
  return anim && anim->Controller() ? anim->Controller()->FindClip(aniName) : nullptr;
}

float AnimatorCtrl::GetAniLength(const Animator* anim, std::string_view aniName) {
  return AniExtension::GetAniLength(anim, aniName);
}

bool AnimatorCtrl::IsAniClipExist(const Animator* anim, std::string_view aniName) {
  return AniExtension::IsAniClipExist(anim, aniName);
}

bool AnimatorCtrl::IsAnimLoop(const Animator* anim, std::string_view aniName) {
  const auto clip = GetAnimationClip(anim, aniName);
  return clip && clip->loop;
}

bool AnimatorCtrl::IsPlaying(const Animator* animator, std::string_view aniName, int layer) {
  if (!animator || aniName.empty()) return false;
  const AnimatorState state = animator->State(layer);
  // A state may be asked for by its short name or its full path. Time is not checked, so a
  // finished state in which the layer still rests counts as playing here.
  return state.name == aniName || state.path == aniName;
}

bool AnimatorCtrl::IsPlaying(const Animator* animator, int layer) {
  if (!animator || !animator->Controller()) return false;
  const AnimatorState state = animator->State(layer);
  // A state that does not loop is playing at time 0.4 and over at 1; a looping one counts at any
  // time.
  return state.time < 1 || state.loops;
}
