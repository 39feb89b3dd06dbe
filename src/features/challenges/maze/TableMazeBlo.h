/*
 * Fetches one maze row by layer id, which MazePage checks for null, or all rows.
 */
#pragma once
#include "tables/TableMaze.h"

struct TableMazeBlo {
  static TableMaze* GetTableMaze(int layerId) { return tableMazeDao.GetById(layerId); }
  static Rows<TableMaze> GetTableMazeAll() { return tableMazeDao.CacheList(); }
};
