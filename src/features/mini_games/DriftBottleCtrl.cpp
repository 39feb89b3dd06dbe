#include "features/mini_games/DriftBottleCtrl.h"

#include "framework/events/EventManager.h"

static const LoginDataEntry<DriftBottleCtrl> driftBottleCtrlEntry;

void DriftBottleCtrl::OnActivityOpen(bool isOn) {
  isActivityOpen = isOn;
  EventManager::TriggerEvent(CommonEvent::ON_DriftBottleActivityStateChange);
}
