/*
 * Reads the find-item tasks: one by its id, the whole table, or a list of those that share a task
 * type.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableFindItemTask.h"

struct FindItemTaskBlo {
  static TableFindItemTask* GetTaskById(int taskId) { return tableFindItemTaskDao.GetById(taskId); }
  static Rows<TableFindItemTask> GetAllTasks() { return tableFindItemTaskDao.CacheList(); }
  static std::vector<TableFindItemTask*> GetTasksByType(int taskType) {
    return All(tableFindItemTaskDao, &TableFindItemTask::taskType, taskType);
  }
};
