/*
 * Finds and counts raid chapters.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableRaidChapter.h"

struct TableRaidChapterBlo {
  static TableRaidChapter* GetRaidChapter(int chapterId) { return tableRaidChapterDao.GetById(chapterId); }
  static int GetAllRaidChapter() { return static_cast<int>(tableRaidChapterDao.CacheList().size()); }
  /* Only chapters with chapterType 1 are considered, so a chapter of another type with the same
     showIndex is passed over. */
  static TableRaidChapter* GetSweepRaidChapterByShowIndex(int showIndex) {
    return Find(tableRaidChapterDao, &TableRaidChapter::chapterType, 1, &TableRaidChapter::showIndex, showIndex);
  }
};
