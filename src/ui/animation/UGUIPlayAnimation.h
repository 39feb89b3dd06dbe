#pragma once
#include "engine/animation/Animator.h"
#include "engine/animation/ClipList.h"
#include "ui/animation/UGUIPlayTrigger.h"

// Plays a clip through a `UGUIActiveAnimation`.
class UGUIPlayAnimation : public UGUIPlayTrigger {
 public:
  static inline UGUIPlayAnimation* current = nullptr;  // the one that is telling of its end

  // With neither, the first animator below, else the first list of clips.
  Maybe<ClipList> target{this, "target"};
  Maybe<Animator> animator{this, "animator"};
  Setting<std::string> clipName{this, "clipName"};
  Setting<bool> clearSelection{this, "clearSelection"}, dragHighlight{this, "dragHighlight"};  // only kept

  void Play(bool forward, bool onlyIfDifferent = true);
  void PlayForward() { Play(true); }
  void PlayReverse() { Play(false); }
  bool DualState() const { return trigger == Trigger::OnHover || trigger == Trigger::OnPress; }

  void OnStart() override;
  void OnSelect(PointerEvent&) override {}  // only code reports a selection to it
  void OnDeselect(PointerEvent&) override {}

 private:
  void Triggered(bool forward) override { Play(forward, DualState()); }
  void OnFinished() { Notify(*this); }

  bool mActivated = false;
};
extern template ClassInfo& ClassInfo::Of<UGUIPlayAnimation>();
