#pragma once
#include "base/Callbacks.h"
#include "engine/templates/Links.h"
#include "render/models/animator/AnimatorCtrlPriorityLayer.h"

// Whoever wants a model to play a state asks here. What runs at high priority cannot be cut off by a normal request.
//   animation.CrossFadeInFixedTime(AniName::RUN, 0.1f);
//   const int pose = animation.Play(AniName::DIZZY, AnimationLayer::Body, AnimatorCtrlLayerPriority::High);
//   animation.ClearAnimatorLayerState(AnimationLayer::Body, AnimatorCtrlLayerPriority::High, pose);
class AnimatorCtrl : public Component {
 public:
  using Layer = AnimationLayer;
  using Priority = AnimatorCtrlLayerPriority;
  using Listener = Callback<void(const std::string& aniName)>;

  Animator* anim() const;  // the one that the template names, else the first one on or below this node

  // Each answers the id of its play, or 0 where the state is unknown or something more urgent runs. Times are in
  // lengths of the state.
  int Play(std::string_view aniName, Layer layer = Layer::Body, Priority priority = Priority::Normal);
  int Play(std::string_view aniName, float normalizedTime, Layer layer = Layer::Body,
           Priority priority = Priority::Normal);
  int CrossFade(std::string_view aniName, float normalizedTime, float fadeTime, Layer layer = Layer::Body,
                Priority priority = Priority::Normal);
  int CrossFadeInFixedTime(std::string_view aniName, float fadeSeconds, Layer layer = Layer::Body,
                           Priority priority = Priority::Normal);
  // Freezes the whole animator and tells no listener; -1 when refused.
  int PauseIn(std::string_view aniName, float normalizedTime, Layer layer = Layer::Body,
              Priority priority = Priority::Normal);

  void ClearAnimatorLayerState(Layer layer, Priority priority, int instanceId);
  void ClearAnimattorLayer(Layer layer, Priority priority);
  void ClearLayerInfo();
  bool IsLayerBusy(Layer layer, Priority priority);
  bool IsHighPrioityBusy(Priority priority, Layer layer) const;
  AnimatorCtrlPriorityLayer* GetLayer(Priority priority, Layer layer);

  // Listeners hear the name of each state that is started on the body.
  void AddAction(Listener onPlay) { onAnimationPlay.Add(std::move(onPlay)); }
  void RemoveAction(const Listener& onPlay) { onAnimationPlay.Remove(onPlay); }

  void SetAnimatorSpeed(float speed);
  bool IsAnimExist(std::string_view aniName, Layer layer = Layer::Body) const;
  float GetAniLength(std::string_view aniName) const { return GetAniLength(anim(), aniName); }
  float GetCurrentAniNormalize(Layer layer = Layer::Body) const;
  std::string GetCurrentAniName(Layer layer = Layer::Body) const;  // of the clip

  // Of any animator, which may be none. The first four ask for clips, not for states.
  static std::shared_ptr<const Clip> GetAnimationClip(const Animator* anim, std::string_view aniName);
  static float GetAniLength(const Animator* anim, std::string_view aniName);
  static bool IsAniClipExist(const Animator* anim, std::string_view aniName);
  static bool IsAnimLoop(const Animator* anim, std::string_view aniName);
  static bool IsPlaying(const Animator* animator, std::string_view aniName, int layer = 0);
  static bool IsPlaying(const Animator* animator, int layer = 0);  // its state loops or has not reached its end

  void OnFrame() override;

 private:
  AnimatorCtrlPriorityLayer* Admit(std::string_view aniName, Layer layer, Priority priority);
  template <class F>
  int Request(std::string_view aniName, Layer layer, Priority priority, F&& start);

  mutable Links<Handle<Animator>> animator{this, "anim"};
  Callbacks<const std::string&> onAnimationPlay;
  std::vector<AnimatorCtrlPriorityLayer> allCtrlLayers;  // made at first use
};
