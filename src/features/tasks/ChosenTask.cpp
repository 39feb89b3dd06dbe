#include "features/tasks/ChosenTask.h"

#include "features/tasks/TaskLogic.h"
#include "features/tasks/TaskManager.h"
#include "scene/objects/GameObjManager.h"
#include "ui/GlobalLazyMessageManager.h"

bool ChosenTask::IsHeldBack() {
  const GameObj* host = GameObjManager::GetHostPlayer();
  if (!host) return true;
  constexpr std::pair<int64_t, const char*> reasons[] = {{MoveState_Follow, "cant_Do_task_after_follow"},
                                                         {ActionState_Convoy, "ConvoyCannotOperate"},
                                                         {ActionState_BeConvoy, "BeConvoyCannotOperate"}};
  for (const auto& [state, tip] : reasons) {
    if (!host->InState(state)) continue;
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip(tip);
    return true;
  }
  return false;
}

void ChosenTask::GoOn(const TaskLocal& task) {
  const auto* target = task.GetActiveTaskTarget();
  const bool isTooLate = task.IsTimeOut() || (target && target->IsTimeOut());
  if (task.taskState == TaskState::TASK_DOING && isTooLate) {
    TaskManager::Instance().FailTask(task.taskId);
  } else {
    TaskLogic::Instance().AutoCompleteTask(task);
  }
}
