#include "ui/buttons/RepeatedButton.h"

#include "base/Clock.h"

static Class<RepeatedButton> repeatedButtonEntry{"RepeatedButton"};

void RepeatedButton::OnDown(PointerEvent&) {
  isPointDown = true;
  Act();
}

void RepeatedButton::OnFrame() {
  if (isPointDown && TheClock().time - lastInvokeTime > interval) Act();
}

void RepeatedButton::Act() {
  lastInvokeTime = TheClock().time;
  if (m_btn->Interactable()) m_OnLongpress.Fire();
}

void RepeatedButton::OnUp(PointerEvent&) {
  isPointDown = false;
  m_OnLeave.Fire();
}

template ClassInfo& ClassInfo::Of<RepeatedButton>();
