#include "ui/tweens/TweenerCtrl.h"

#include "engine/templates/Class.h"
#include "ui/tweens/UGUITweener.h"

static Class<TweenerCtrl> tweenerCtrlEntry{"TweenerCtrl"};

std::vector<UGUITweener*> TweenerCtrl::Tweens() const {
  if (allTweeners->empty()) return node.GetAll<UGUITweener>();
  std::vector<UGUITweener*> tweens;
  for (const Node* each : *allTweeners) {
    if (each) std::ranges::copy(each->GetAll<UGUITweener>(), std::back_inserter(tweens));
  }
  return tweens;
}

float TweenerCtrl::Duration() const {
  float longest = duration;
  for (const UGUITweener* tween : Tweens()) longest = std::max(longest, tween->duration + tween->delay);
  return longest;
}

void TweenerCtrl::Reset() {
  isFirst = true;
  for (UGUITweener* tween : Tweens()) tween->ResetToBeginning();
}

void TweenerCtrl::PlayForward() {
  for (UGUITweener* tween : Tweens()) {
    if (std::exchange(isFirst, false)) tween->ResetToBeginning();
    tween->PlayForward();
  }
}

void TweenerCtrl::PlayReverse() {
  for (UGUITweener* tween : Tweens()) tween->PlayReverse();
}

void TweenerCtrl::Replay(Node& node) {
  for (UGUITweener* tween : node.GetAllBelow<UGUITweener>(true)) {
    tween->SetDirection(true);
    tween->ResetToBeginning();
    tween->PlayForward();
  }
}
