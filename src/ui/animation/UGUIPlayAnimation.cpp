#include "ui/animation/UGUIPlayAnimation.h"

#include "framework/tools/UExtensions.h"
#include "ui/animation/UGUIActiveAnimation.h"

static Class<UGUIPlayAnimation> uGUIPlayAnimationEntry{
    "UGUIPlayAnimation",
    {{"PlayForward", &UGUIPlayAnimation::PlayForward}, {"PlayReverse", &UGUIPlayAnimation::PlayReverse}}};

void UGUIPlayAnimation::OnStart() {
  if (!target && !animator) animator = node.GetBelow<Animator>();
  if (animator) return animator->SetEnabled(false);
  if (!target) target = node.GetBelow<ClipList>();
  SetEnabledEx(target, false);
}

void UGUIPlayAnimation::Play(bool forward, bool onlyIfDifferent) {
  if (!target && !animator) return;
  if (onlyIfDifferent && std::exchange(mActivated, forward) == forward) return;
  const auto direction = static_cast<Direction>(std::to_underlying(*playDirection) * (forward ? 1 : -1));
  const auto play = [&](auto& what) {
    return UGUIActiveAnimation::Play(what, clipName, direction, ifDisabledOnPlay, disableWhenFinished);
  };
  UGUIActiveAnimation* played = target ? play(*target) : play(*animator);
  if (!played) return;
  if (resetOnPlay) played->Reset();
  if (onFinished.IsValid()) played->onFinished.Add({this, &UGUIPlayAnimation::OnFinished}, true);
}

template ClassInfo& ClassInfo::Of<UGUIPlayAnimation>();
