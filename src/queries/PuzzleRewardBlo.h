/*
 * Reads the puzzle tables. Rewards and chapters can be fetched one at a time by id or as a whole
 * table, while fragments and tasks come only as whole tables, from which the caller picks what it
 * needs.
 */
#pragma once
#include "tables/TablePuzzleChapter.h"
#include "tables/TablePuzzleFragment.h"
#include "tables/TablePuzzleReward.h"
#include "tables/TablePuzzleTask.h"

struct PuzzleRewardBlo {
  static TablePuzzleReward* GetTablePuzzleRewardById(int id) { return tablePuzzleRewardDao.GetById(id); }
  static TablePuzzleChapter* GetTablePuzzleChapterByChapterId(int chapterId) {
    return tablePuzzleChapterDao.GetById(chapterId);
  }
  static Rows<TablePuzzleReward> GetAllTablePuzzleReward() { return tablePuzzleRewardDao.CacheList(); }
  static Rows<TablePuzzleChapter> GetAllTablePuzzleChapters() { return tablePuzzleChapterDao.CacheList(); }
  static Rows<TablePuzzleFragment> GetAllTablePuzzleFragments() { return tablePuzzleFragmentDao.CacheList(); }
  static Rows<TablePuzzleTask> GetAllTablePuzzleTasks() { return tablePuzzleTaskDao.CacheList(); }
};
