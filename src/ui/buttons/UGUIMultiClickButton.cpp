#include "ui/buttons/UGUIMultiClickButton.h"

#include "base/Clock.h"

static Class<UGUIMultiClickButton> uGUIMultiClickButtonEntry{"UGUIMultiClickButton"};

double UGUIMultiClickButton::Now() const { return ignoreTimeScale ? TheClock().unscaledTime : TheClock().time; }

void UGUIMultiClickButton::OnClick(PointerEvent&) {
  lastClickTime = Now();
  ++clickCount;
}

void UGUIMultiClickButton::OnFrame() {
  if (clickCount == 0 || (Now() - lastClickTime <= clickInterval && clickCount < maxClickCount)) return;
  switch (const int count = std::exchange(clickCount, 0)) {
    case 1: return onSingleClickEvent(*this);
    case 2: return onDoubleClickEvent(*this);
    default: return onMultiClickEvent(*this, count);
  }
}

template ClassInfo& ClassInfo::Of<UGUIMultiClickButton>();
