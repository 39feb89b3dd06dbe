/*
 * Counts queued tasks down by frame time and sends the total damage event once a task's time has
 * run out.
 */
#include "battle/panels/counters/TotalDamageShowCtrl.h"

#include "base/Clock.h"
#include "battle/Events.h"
#include "framework/events/EventManager.h"

void TotalDamageShowCtrl::AccelerateTotalDamageShowTask(int skillId, float accTime) {
  const auto task = std::ranges::find(allTasks, skillId, &TotalDamageShowTask::skillId);
  if (task != allTasks.end()) task->Tick(accTime);
}

void TotalDamageShowCtrl::Update() {
  // Tasks announced in the last update, or by an acceleration since then, are dropped here, so
  // that the loop below erases nothing while it runs.
  std::erase_if(allTasks, [](const TotalDamageShowTask& task) { return task.isShowed; });
  for (TotalDamageShowTask& task : allTasks) task.Tick(TheClock().delta);
}

void TotalDamageShowCtrl::TotalDamageShowTask::Tick(float deltaTime) {
  if (isShowed || (passTime += deltaTime) < lastTime) return;
  isShowed = true;
  EventManager::TriggerEvent(CommonEvent::ON_TOTAL_DAMAGE_SHOW, camp, totalDamage);
}
