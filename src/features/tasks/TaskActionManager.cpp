#include "features/tasks/TaskActionManager.h"

void TaskActionManager::DoReset() {
  queue.Clear(true);
  queue.enabled = false;
}
