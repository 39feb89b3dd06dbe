/*
 * Looks up the stages and tasks of the nautical manual, each by id in its own table.
 */
#pragma once
#include "tables/TableNauticalManualStage.h"
#include "tables/TableNauticalManualTask.h"

struct HandbookBlo {
  static TableNauticalManualStage* GetStageConf(int id) { return tableNauticalManualStageDao.GetById(id); }
  static TableNauticalManualTask* GetTaskConf(int taskId) { return tableNauticalManualTaskDao.GetById(taskId); }
};
