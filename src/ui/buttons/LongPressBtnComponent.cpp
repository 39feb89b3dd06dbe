#include "ui/buttons/LongPressBtnComponent.h"

#include "base/Clock.h"

static Class<LongPressBtnComponent> longPressBtnComponentEntry{"LongPressBtnComponent"};

void LongPressBtnComponent::OnDown(PointerEvent&) {
  isClicked = true;
  pressTime = 0;
  onPress.Fire();
}

void LongPressBtnComponent::OnFrame() {
  if (!isClicked) return;
  pressTime += TheClock().delta;
  const float wait = isLongPressing ? pressTriggerFrame : pressTriggerTime;
  if (pressTime < wait) return;
  pressTime = isLongPressing ? pressTime - wait : 0;
  isLongPressing = true;
  onPress.Fire();
}

template ClassInfo& ClassInfo::Of<LongPressBtnComponent>();
