/*
 * Lists raid chapters, the sweep episodes of a chapter and the enemies of an episode. The last two
 * use an index, so one id can yield several rows.
 */
#pragma once
#include "tables/TableRaidChapter.h"
#include "tables/TableRaidEnemy.h"
#include "tables/TableRaidSweepEpisode.h"

struct TableCopyBlo {
  static Rows<TableRaidChapter> GetAllCopyChapter() { return tableRaidChapterDao.CacheList(); }
  static Rows<TableRaidSweepEpisode> GetRaidSweepEpisodeById(int chapterId) {
    return tableRaidSweepEpisodeDao.GetByOneIndex(chapterId);
  }
  static Rows<TableRaidEnemy> GetTableRaidEnemyByEpisodeId(int episodeId) {
    return tableRaidEnemyDao.GetByOneIndex(episodeId);
  }
};
