/*
 * Looks up a sea task's table row by its id.
 */
#pragma once
#include "tables/TableKraTask.h"

struct TableKraTaskBlo {
  static TableKraTask* GetTask(int taskId) { return tableKraTaskDao.GetById(taskId); }
};
