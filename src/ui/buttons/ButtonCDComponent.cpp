#include "ui/buttons/ButtonCDComponent.h"

#include "base/Clock.h"

static Class<ButtonCDComponent> entry{"ButtonCDComponent"};

void ButtonCDComponent::OnFrame() {
  if (cdTime <= cdRange) cdTime.Change() += TheClock().delta;
}
