#include "framework/time/TimeMonoHandler.h"

#include "framework/time/TimerClock.h"
#include "framework/time/TimerManager.h"

void TimeMonoHandler::Attach() {
  Node* entry = Find("GameMain");
  if (!entry) return;
  if (auto* old = entry->Get<TimeMonoHandler>()) DestroyNow(old);
  entry->Add<TimeMonoHandler>();
}

void TimeMonoHandler::OnFrame() {
  TimerClock::GetInstance().Update();
  TimerManager::Instance().Update();
}
