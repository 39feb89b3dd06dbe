/*
 * Finds the three kinds of pass rows by their id; null means that there is no such row, and
 * callers must be ready for it.
 */
#pragma once
#include "tables/TableNavigationPassActive.h"
#include "tables/TableNavigationPassLevel.h"
#include "tables/TableNavigationPassTask.h"

struct TableBattlePassBlo {
  static TableNavigationPassTask* GetPassTask(int id) { return tableNavigationPassTaskDao.GetById(id); }
  static TableNavigationPassActive* GetPassActive(int id) { return tableNavigationPassActiveDao.GetById(id); }
  static TableNavigationPassLevel* GetPassLevel(int id) { return tableNavigationPassLevelDao.GetById(id); }
};
