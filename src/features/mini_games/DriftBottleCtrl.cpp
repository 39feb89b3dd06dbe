#include "features/mini_games/DriftBottleCtrl.h"

#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/drift_bottle.h"

static const LoginDataEntry<DriftBottleCtrl> driftBottleCtrlEntry;

void DriftBottleCtrl::OnActivityOpen(bool isOn) {
  isActivityOpen = isOn;
  EventManager::TriggerEvent(CommonEvent::ON_DriftBottleActivityStateChange);
}

bool DriftBottleCtrl::HasFreeDraw() {
  if (!isActivityOpen) return false;
  if (!std::exchange(isFirstRequest, true)) Tell(msg::CSGetActivityDriftBottleData{});
  NOT_BUILT("whether the net holds bottles that cost nothing");
  return false;
}
