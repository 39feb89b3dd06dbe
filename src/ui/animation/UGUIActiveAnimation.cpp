#include "ui/animation/UGUIActiveAnimation.h"

#include "base/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipList.h"
#include "ui/UGUITools.h"

static Class<UGUIActiveAnimation> uGUIActiveAnimationEntry{"UGUIActiveAnimation"};

UGUIActiveAnimation* UGUIActiveAnimation::Prepare(Node& node, EnableCondition enableBeforePlay,
                                                  DisableCondition disableCondition) {
  if (!node.ActiveInTree() && enableBeforePlay != EnableCondition::IgnoreDisabledState) {
    if (enableBeforePlay != EnableCondition::EnableThenPlay) return nullptr;
    UGUITools::SetActive(&node, true);
  }
  auto& player = node.GetOrAdd<UGUIActiveAnimation>();
  player.mDisableDirection = disableCondition;
  player.onFinished.Clear();
  return &player;
}

UGUIActiveAnimation* UGUIActiveAnimation::Play(ClipList& animation, const std::string& clipName,
                                               Direction playDirection, EnableCondition enableBeforePlay,
                                               DisableCondition disableCondition) {
  if (enableBeforePlay == EnableCondition::IgnoreDisabledState) enableBeforePlay = EnableCondition::DoNothing;
  auto* player = Prepare(animation.node, enableBeforePlay, disableCondition);
  if (!player) return nullptr;
  player->mAnim = animation;
  player->mAnimator = nullptr;
  player->PlayClips(clipName, player->Resolve(playDirection));
  return player;
}

UGUIActiveAnimation* UGUIActiveAnimation::Play(Animator& animator, const std::string& clipName, Direction playDirection,
                                               EnableCondition enableBeforePlay, DisableCondition disableCondition) {
  auto* player = Prepare(animator.node, enableBeforePlay, disableCondition);
  if (!player) return nullptr;
  player->mAnim = nullptr;
  player->mAnimator = animator;
  player->PlayState(clipName, player->Resolve(playDirection));
  animator.Advance(0);
  return player;
}

UGUIActiveAnimation::Direction UGUIActiveAnimation::Resolve(Direction direction) const {
  if (direction != Direction::Toggle) return direction;
  return mLastDirection == Direction::Forward ? Direction::Reverse : Direction::Forward;
}

void UGUIActiveAnimation::PlayClips(const std::string& clipName, Direction direction) {
  SetEnabled(true);
  mAnim->SetEnabled(false);  // it is moved by hand from here on
  if (!mAnim->IsPlaying(clipName)) mAnim->Play(clipName);
  const bool forward = direction == Direction::Forward;
  for (ClipList::State& state : mAnim->States()) {
    if (!clipName.empty() && state.name != clipName) continue;
    state.speed = std::abs(state.speed) * (forward ? 1 : -1);
    if (state.time == (forward ? state.Length() : 0)) state.time = forward ? 0 : state.Length();
  }
  mLastDirection = direction;
  mNotify = true;
  mAnim->Sample();
}

void UGUIActiveAnimation::PlayState(const std::string& clipName, Direction direction) {
  const bool turnsAround = Enabled() && mNotify && IsPlaying() && mClip == clipName;
  mLastDirection = direction;
  mAnimator->SetEnabled(false);  // its own step would double the way forward and undo the way back
  if (turnsAround) return;
  SetEnabled(true);
  mNotify = true;
  mClip = clipName;
  Reset();
}

void UGUIActiveAnimation::JumpTo(bool end) {
  if (mAnimator) mAnimator->Play(mClip, 0, end ? 1.f : 0.f);
  if (!mAnim) return;
  for (ClipList::State& state : mAnim->States()) state.time = end ? state.Length() : 0;
}

void UGUIActiveAnimation::Finish() {
  JumpTo(mLastDirection == Direction::Forward);
  if (mAnim) mAnim->Sample();
}

void UGUIActiveAnimation::Reset() { JumpTo(mLastDirection == Direction::Reverse); }

float UGUIActiveAnimation::PlaybackTime() const { return mAnimator ? Clamp01(mAnimator->State().time) : 0; }

bool UGUIActiveAnimation::IsPlaying() const {
  const bool reverse = mLastDirection == Direction::Reverse;
  if (!mAnim) return mAnimator && PlaybackTime() != (reverse ? 0 : 1);
  return std::ranges::any_of(mAnim->States(), [=](const ClipList::State& state) {
    return state.playing && (reverse ? state.time > 0 : state.time < state.Length());
  });
}

bool UGUIActiveAnimation::AdvanceClips(float seconds) {
  bool goesOn = false;
  for (ClipList::State& state : mAnim->States()) {
    if (!state.playing) continue;
    state.time = std::clamp(state.time + seconds * state.speed, 0.f, state.Length());
    goesOn |= state.speed < 0 ? state.time > 0 : state.time < state.Length();
  }
  mAnim->Sample();
  return goesOn;
}

bool UGUIActiveAnimation::AdvanceState(float seconds) {
  mAnimator->Advance(mLastDirection == Direction::Reverse ? -seconds : seconds);
  return IsPlaying();
}

void UGUIActiveAnimation::OnFrame() {
  const float seconds = TheClock().unscaledDelta;
  if (seconds == 0) return;
  if (!mAnim && !mAnimator) return SetEnabled(false);
  if (mAnimator ? AdvanceState(seconds) : AdvanceClips(seconds)) return;
  SetEnabled(false);
  if (!std::exchange(mNotify, false)) return;
  NotifyAlone(*this);
  if (mNotify) return;  // a callback has begun the next play, and the condition is that one's
  if (HidesAfter(mDisableDirection, mLastDirection)) node.SetActive(false);
}

template ClassInfo& ClassInfo::Of<UGUIActiveAnimation>();
