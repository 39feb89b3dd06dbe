#include "ui/buttons/LongPressComponent.h"

#include "base/Clock.h"
#include "engine/input/PointerEvent.h"

static Class<LongPressComponent> longPressComponentEntry{"LongPressComponent"};

void LongPressComponent::OnDown(PointerEvent& event) {
  Forget();
  isClick = true;
  pointerDownPos = event.position;
  if (scrollRect) scrollVector = scrollRect->Content().Anchored();
}

void LongPressComponent::OnFrame() {
  if (!isClick) return;
  clickTime += TheClock().delta;
  if (clickTime < intevalTime) return;
  clickTime = 0;
  isInvokedLongPress = true;
  if (HasScrolled()) return;
  isClick = isCanContinueCall;
  const auto running = LongPressClick;  // it may be replaced by what it does
  running();
}

bool LongPressComponent::HasScrolled() {
  if (!scrollRect) return false;
  const Vec2 now = scrollRect->Content().Anchored();
  return std::exchange(scrollVector, now) != now;
}

void LongPressComponent::OnUp(PointerEvent& event) {
  const bool isTap = isClick && !isInvokedLongPress && !event.brokenOff && Distance(event.position, pointerDownPos) < 1;
  Forget();
  if (const auto running = SingleClick; isTap) running();
}

void LongPressComponent::Forget() {
  clickTime = 0;
  isClick = isInvokedLongPress = false;
}

template ClassInfo& ClassInfo::Of<LongPressComponent>();
