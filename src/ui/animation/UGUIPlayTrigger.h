#pragma once
#include "ui/events/PointerStates.h"
#include "ui/tweens/FinishNotice.h"
#include "ui/tweens/UGUIAnimationOrTween.h"

// Starts something when the event that its template names reaches its node.
class UGUIPlayTrigger : public PointerStates, public FinishNotice {
 public:
  using Trigger = UGUIAnimationOrTween::Trigger;
  using Direction = UGUIAnimationOrTween::Direction;
  using EnableCondition = UGUIAnimationOrTween::EnableCondition;
  using DisableCondition = UGUIAnimationOrTween::DisableCondition;

  Setting<Trigger> trigger{this, "trigger"};
  Setting<Direction> playDirection{this, "playDirection", Direction::Forward};
  Setting<bool> resetOnPlay{this, "resetOnPlay"};
  Setting<EnableCondition> ifDisabledOnPlay{this, "ifDisabledOnPlay"};
  Setting<DisableCondition> disableWhenFinished{this, "disableWhenFinished"};

  void OnHover(bool isOver) override { Follow(isOver, Trigger::OnHover, Trigger::OnHoverTrue, Trigger::OnHoverFalse); }
  void OnPress(bool isPressed) override {
    Follow(isPressed, Trigger::OnPress, Trigger::OnPressTrue, Trigger::OnPressFalse);
  }
  void OnSelected(bool isSelected) override {
    Follow(isSelected, Trigger::OnSelect, Trigger::OnSelectTrue, Trigger::OnSelectFalse);
  }
  void OnClick(PointerEvent&) override { Hear(Trigger::OnClick); }
  void OnDoubleClick() { Hear(Trigger::OnDoubleClick); }
  void OnCreate() override { PreferCallbacks(); }

 protected:
  UGUIPlayTrigger() : FinishNotice(this) {}
  virtual void Triggered(bool forward) = 0;

  void Hear(Trigger happened, bool forward = true) {
    if (Enabled() && trigger == happened) Triggered(forward);
  }
  template <class T>
  void Notify(T& self) {
    if (NotifyAlone(self)) eventReceiver = nullptr;  // it hears of one end only
  }

 private:
  void Follow(bool state, Trigger both, Trigger whenTrue, Trigger whenFalse) {
    Hear(trigger == both ? both : state ? whenTrue : whenFalse, state);
  }
};
