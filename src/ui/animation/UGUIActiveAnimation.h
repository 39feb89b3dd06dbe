#pragma once
#include "ui/tweens/FinishNotice.h"
#include "ui/tweens/UGUIAnimationOrTween.h"

class Animator;
class ClipList;

// Plays a clip forward or backward, also while the game's time stands still, and tells of its end:
//   if (auto* played = UGUIActiveAnimation::Play(*door, "open", Direction::Forward)) played->onFinished.Add(...);
class UGUIActiveAnimation : public Component, public FinishNotice {
 public:
  using Direction = UGUIAnimationOrTween::Direction;
  using EnableCondition = UGUIAnimationOrTween::EnableCondition;
  using DisableCondition = UGUIAnimationOrTween::DisableCondition;

  UGUIActiveAnimation() : FinishNotice(this) {}
  static inline UGUIActiveAnimation* current = nullptr;  // the one that is telling of its end

  // None where the node is hidden and stays so. The callbacks of an earlier play are gone.
  static UGUIActiveAnimation* Play(ClipList& animation, const std::string& clipName, Direction playDirection,
                                   EnableCondition enableBeforePlay = {}, DisableCondition disableCondition = {});
  static UGUIActiveAnimation* Play(ClipList& animation, Direction playDirection) {
    return Play(animation, "", playDirection);
  }
  static UGUIActiveAnimation* Play(Animator& animator, const std::string& clipName, Direction playDirection,
                                   EnableCondition enableBeforePlay = {}, DisableCondition disableCondition = {});

  void Finish();
  void Reset();
  float PlaybackTime() const;  // of the animator's state, 0 to 1
  bool IsPlaying() const;

  void OnStart() override { PreferCallbacks(); }
  void OnFrame() override;

 private:
  static UGUIActiveAnimation* Prepare(Node& node, EnableCondition enableBeforePlay, DisableCondition disableCondition);
  Direction Resolve(Direction direction) const;
  void PlayClips(const std::string& clipName, Direction direction);
  void PlayState(const std::string& clipName, Direction direction);
  void JumpTo(bool end);
  bool AdvanceClips(float seconds);  // whether they go on
  bool AdvanceState(float seconds);

  Handle<ClipList> mAnim;
  Handle<Animator> mAnimator;
  std::string mClip;
  Direction mLastDirection = Direction::Toggle;
  DisableCondition mDisableDirection = DisableCondition::DoNotDisable;
  bool mNotify = false;
};
extern template ClassInfo& ClassInfo::Of<UGUIActiveAnimation>();
