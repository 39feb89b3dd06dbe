#include "ui/buttons/ButtonCDComponent.h"

#include "base/Clock.h"

static Class<ButtonCDComponent> buttonCDComponentEntry{"ButtonCDComponent"};

void ButtonCDComponent::OnFrame() {
  if (cdTime <= cdRange) cdTime.Change() += TheClock().delta;
}

template ClassInfo& ClassInfo::Of<ButtonCDComponent>();
