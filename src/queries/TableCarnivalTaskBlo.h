/*
 * Fetches carnival tasks by task id and their module targets by task type id, from two separate
 * tables.
 */
#pragma once
#include "tables/TableCarnivalTask.h"
#include "tables/TableCarnivalTaskModuleTarget.h"

struct TableCarnivalTaskBlo {
  static TableCarnivalTask* GetCarnivalTask(int taskId) { return tableCarnivalTaskDao.GetById(taskId); }
  static TableCarnivalTaskModuleTarget* GetCarnivalTaskModuleTarget(int taskTypeId) {
    return tableCarnivalTaskModuleTargetDao.GetById(taskTypeId);
  }
};
