#include "ui/buttons/OnPressConpenent.h"

#include "base/Clock.h"
#include "engine/input/PointerEvent.h"

static Class<OnPressConpenent> onPressConpenentEntry{"OnPressConpenent"};

void OnPressConpenent::OnDown(PointerEvent& event) {
  Log::Info("OnPointerDown");
  if (fingerId) return;
  fingerId = event.pointerId;
  pressedAt = TheClock().time;
}

void OnPressConpenent::OnFrame() {
  if (!fingerId || TheClock().time - pressedAt < interval) return;
  fingerId.reset();
  onLongPress.Fire();
}

void OnPressConpenent::LetGo(const PointerEvent& event, const char* how) {
  Log::Info("{}", how);
  if (fingerId == event.pointerId) fingerId.reset();
}

template ClassInfo& ClassInfo::Of<OnPressConpenent>();
