#pragma once
#include "ui/tweens/FinishNotice.h"
#include "ui/tweens/Tweener.h"
#include "ui/tweens/UGUIAnimationOrTween.h"

// Moves one property of its node from a start to an end. Templates set tweens up; code begins them in one line:
//   UGUITweenAlpha::Begin(node, 0.3f, 0).AddOnFinished({this, &Page::Close});
//   co_await UGUITweenPosition::Begin(node, 0.3f, place).Ended();
class UGUITweener : public Tweener, public FinishNotice {
 public:
  using Direction = UGUIAnimationOrTween::Direction;

  UGUITweener() : FinishNotice(this) {}
  static inline UGUITweener* current = nullptr;  // the one that is telling of its end

  void SetOnFinished(UGUIEventDelegate::Callback callback) { onFinished.Set(std::move(callback)); }
  void AddOnFinished(UGUIEventDelegate::Callback callback, bool oneShot = false) {
    onFinished.Add(std::move(callback), oneShot);
  }
  void RemoveOnFinished(const UGUIEventDelegate::Callback& callback) { onFinished.Remove(callback); }

  Direction GetDirection() { return AmountPerDelta() < 0 ? Direction::Reverse : Direction::Forward; }

 private:
  void OnRestart() override { ForgetReceiver(); }
  void OnFinished() override;

  bool isNotifying = false;
};
