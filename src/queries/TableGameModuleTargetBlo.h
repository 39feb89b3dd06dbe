/*
 * Fetches a module target row by its id.
 */
#pragma once
#include "tables/TableGameModuleTarget.h"

struct TableGameModuleTargetBlo {
  static TableGameModuleTarget* GetTarget(int id) { return tableGameModuleTargetDao.GetById(id); }
};
