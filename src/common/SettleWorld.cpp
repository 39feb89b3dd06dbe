#include "common/SettleWorld.h"

#include "common/Events.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "startup/loading/CountDown.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

void SettleWorld() {
  TeamTools::TeamStopMatch();
  if (auto* countDown = CountDown::Instance()) countDown->BreakCountDown();
  MessageBoxManager::ClearNormal();
  EventManager::TriggerEvent(CommonEvent::ON_STOP_TASK_AUTOMATION, true, true);
}

void ClearScreen() {
  PageManager::Instance().ClearAllModules();
  PageManager::Instance().ClearCache();
  MessageBoxManager::ClearNormal();
}
