#include "ui/animation/UGUIPlayTween.h"

#include "ui/tweens/UGUITweener.h"
#include "ui/UGUITools.h"

static Class<UGUIPlayTween> uGUIPlayTweenEntry{"UGUIPlayTween", {{"Play", &UGUIPlayTween::Play}}};

void UGUIPlayTween::Play(bool forward) {
  mActive = 0;
  Node& target = Target();
  if (!target.ActiveInTree()) {
    if (ifDisabledOnPlay != EnableCondition::EnableThenPlay) return;
    UGUITools::SetActive(&target, true);
  }
  const auto all = includeChildren ? target.GetAllBelow<UGUITweener>() : target.GetAll<UGUITweener>();
  if (all.empty()) {
    if (disableWhenFinished != DisableCondition::DoNotDisable) target.SetActive(false);
    return;
  }
  std::vector<Handle<UGUITweener>> group;
  std::ranges::copy_if(all, std::back_inserter(group), [&](auto* tween) { return *tween->tweenGroup == *tweenGroup; });
  mTweens = group;
  mActive = static_cast<int>(group.size());  // before any starts, since one may end at once
  for (const auto& tween : group) {
    if (tween) Start(*tween, forward);
  }
}

void UGUIPlayTween::Start(UGUITweener& tween, bool forward) {
  tween.AddOnFinished({this, &UGUIPlayTween::OnFinished}, true);
  if (playDirection == Direction::Toggle) return tween.Toggle();
  if (playDirection == Direction::Reverse) forward = !forward;
  if (resetOnPlay || (resetIfDisabled && !tween.Enabled())) {
    tween.SetDirection(forward);
    tween.ResetToBeginning();
  }
  tween.Play(forward);
}

void UGUIPlayTween::OnFinished() {
  if (--mActive == 0) Notify(*this);
}

void UGUIPlayTween::OnFrame() {
  if (disableWhenFinished == DisableCondition::DoNotDisable || !mTweens) return;
  std::erase(*mTweens, nullptr);
  if (std::ranges::any_of(*mTweens, [](const auto& tween) { return tween->Enabled(); })) return;
  const bool hides = std::ranges::all_of(
      *mTweens, [&](const auto& tween) { return HidesAfter(disableWhenFinished, tween->GetDirection()); });
  mTweens.reset();
  if (hides) Target().SetActive(false);
}

template ClassInfo& ClassInfo::Of<UGUIPlayTween>();
