/*
 * Looks up activity raids and their chapters, which are two tables joined by raidId.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableActivityRaid.h"
#include "tables/TableActivityRaidChapter.h"

struct TableRaidActivityCopyBlo {
  static TableActivityRaid* GetTableActivityRaid(int raidId) { return tableActivityRaidDao.GetById(raidId); }
  /* Scans the chapters for the raid and keeps them in table order. */
  static std::vector<TableActivityRaidChapter*> GetTableActivityRaidChapterList(int raidId) {
    return All(tableActivityRaidChapterDao, &TableActivityRaidChapter::raidId, raidId);
  }
  static TableActivityRaidChapter* GetTableActivityRaidChapter(int chapterId) {
    return tableActivityRaidChapterDao.GetById(chapterId);
  }
};
