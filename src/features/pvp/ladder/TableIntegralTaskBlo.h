/*
 * Looks up single fields of a task by its id. An id without a row gives empty text, and the reward
 * getter parses that same empty text.
 */
#pragma once
#include "base/Find.h"
#include "tables/ItemStrings.h"
#include "tables/TableIntegralTask.h"

// Tasks of the ranked ladder.
struct TableIntegralTaskBlo {
  // A view owns no text, so a caller who keeps it longer than the table's data must copy it.
  static std::string_view GetTaskNameById(int taskId) {
    return FieldOr(tableIntegralTaskDao.GetById(taskId), &TableIntegralTask::taskName, {});
  }
  static std::string_view GetTaskDescById(int taskId) {
    return FieldOr(tableIntegralTaskDao.GetById(taskId), &TableIntegralTask::taskDesc, {});
  }
  static std::string_view GetTaskIconById(int taskId) {
    return FieldOr(tableIntegralTaskDao.GetById(taskId), &TableIntegralTask::taskIcon, {});
  }
  static ItemList GetTaskRewardById(int taskId) {
    return CommonMethod::ParseItemBase(
        FieldOr(tableIntegralTaskDao.GetById(taskId), &TableIntegralTask::taskReward, {}));
  }
  static int64_t GetTaskTargetById(int taskId);
};
