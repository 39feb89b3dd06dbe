/*
 * Starts tasks at once, ticks them in list order and drops a completed one at the start of the
 * following tick, without calling its `End`; `StopTask` and `StopAll` do call it.
 */
#include "render/models/ModelTaskManager.h"

void _ModelTaskManager::DoTask(const ModelTask& task) {
  if (!task) return;
  task->Start();
  taskList.push_back(task);
}

void _ModelTaskManager::StopTask(const ModelTask& task) {
  if (!task) return;
  task->End();
  Remove(task);
}

void _ModelTaskManager::StopAll() {
  completeTaskList.clear();
  // The list is emptied before the first `End`, so a task that looks back at the manager finds it
  // idle.
  for (const auto& task : std::exchange(taskList, {})) task->End();
}

void _ModelTaskManager::Tick() {
  for (const auto& task : completeTaskList) Remove(task);
  completeTaskList.clear();
  for (size_t i = 0; i < taskList.size(); ++i) {
    // The copy keeps the task alive even if its own `Tick` has it removed from the list.
    const ModelTask task = taskList[i];
    task->Tick();
    if (task->IsComplete()) completeTaskList.push_back(task);
  }
}

void _ModelTaskManager::Remove(const ModelTask& task) {
  if (const auto found = std::ranges::find(taskList, task); found != taskList.end()) taskList.erase(found);
}
