#pragma once
#include "ui/animation/UGUIPlayTrigger.h"

class UGUITweener;

// Plays the tweens of one group together, and tells when the last has ended.
class UGUIPlayTween : public UGUIPlayTrigger {
 public:
  static inline UGUIPlayTween* current = nullptr;  // the one that is telling of its end

  Maybe<Node> tweenTarget{this, "tweenTarget"};  // else its own node
  Setting<int> tweenGroup{this, "tweenGroup"};
  Setting<bool> resetIfDisabled{this, "resetIfDisabled"};  // only tweens that are not running begin anew
  Setting<bool> includeChildren{this, "includeChildren"};

  void Play(bool forward);

  void OnEnable() override { Hear(Trigger::OnEnable); }
  void OnFrame() override;

 private:
  void Triggered(bool forward) override { Play(forward); }
  Node& Target() const { return tweenTarget ? *tweenTarget : node; }
  void Start(UGUITweener& tween, bool forward);
  void OnFinished();

  std::optional<std::vector<Handle<UGUITweener>>> mTweens;  // of the last play, until the target may be hidden
  int mActive = 0;
};
extern template ClassInfo& ClassInfo::Of<UGUIPlayTween>();
