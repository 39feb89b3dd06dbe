#include "ui/tweens/UGUITweener.h"

void UGUITweener::OnFinished() {
  if (isNotifying) return;  // played again, and at its end again, by one of its own callbacks
  isNotifying = true;
  UGUITweener* const outer = std::exchange(current, this);
  onFinished.ExecuteApart();
  TellReceiver(Handle(this));
  current = outer;
  isNotifying = false;
}
