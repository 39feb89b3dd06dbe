/*
 * Reads a task's target number from the last part of its semicolon list.
 */
#include "features/pvp/ladder/TableIntegralTaskBlo.h"

#include "base/Cells.h"

int64_t TableIntegralTaskBlo::GetTaskTargetById(int taskId) {
  const auto* task = tableIntegralTaskDao.GetById(taskId);
  // 5;20 gives 20, a last part that is no number gives 3, and an unknown id gives 0.
  return task ? text::Parse<int64_t>(text::Split(task->taskTarget, ";").back()).value_or(3) : 0;
}
