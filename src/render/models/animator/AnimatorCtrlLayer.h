/*
 * Tracks one play at a time through `lastAniName`: a play sets it, `IsBusy` tests it, and `Tick`
 * or `Clear` empties it. An empty state name would therefore read as idle.
 */
#pragma once
#include "render/models/animator/AnimatorCtrl.h"

// Plays on one layer of an animator, and is busy until the layer has left that state.
class AnimatorCtrlLayer {
 public:
  AnimatorCtrlLayer(AnimatorCtrl& controller, AnimatorCtrlLayerPriority priority, AnimationLayer layer)
      : priority(priority), layer(layer), controller(controller) {}

  void Play(std::string_view aniName, float speed);
  void Play(std::string_view aniName, float normalizeTime, float speed);
  void CrossFade(std::string_view aniName, float normalizeTime, float fadeTime, float speed);
  void CrossFadeInFixedTime(std::string_view aniName, float fadeSeconds, float speed);

  void Tick();
  bool IsBusy() const { return !lastAniName.empty(); }
  // Only gives up the claim; the animator goes on with whatever it is playing.
  void Clear() { lastAniName.clear(); }

  const AnimatorCtrlLayerPriority priority;
  const AnimationLayer layer;

 private:
  Animator* Begin(std::string_view aniName, float speed);
  Animator* Anim() const { return controller ? controller->anim() : nullptr; }
  // Relies on the enum values matching the layer order in the animator.
  int Index() const { return std::to_underlying(layer); }

  Handle<AnimatorCtrl> controller;
  std::string lastAniName;
};
