/*
 * Leads from a hero to sail log chapters and from a chapter to its episodes. Each of these steps
 * filters a table by the id of the level above, while single rows come straight by their own id.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableRaidSailLogChapter.h"
#include "tables/TableRaidSailLogEpisode.h"
#include "tables/TableRaidStarContion.h"

// The heroes' biographies.
struct TableRaidSailLogBlo {
  static Rows<TableRaidSailLogChapter> GetAllChapter() { return tableRaidSailLogChapterDao.CacheList(); }
  static TableRaidSailLogChapter* GetChapterByChapterId(int sailLogChapterId) {
    return tableRaidSailLogChapterDao.GetById(sailLogChapterId);
  }
  static std::vector<TableRaidSailLogChapter*> GetAllChapterByHeroId(int heroId) {
    return All(tableRaidSailLogChapterDao, &TableRaidSailLogChapter::heroId, heroId);
  }
  // Expects the chapter's own id, as found in the rows of GetAllChapterByHeroId, not a hero id.
  static std::vector<TableRaidSailLogEpisode*> GetAllEpisodeByChapterId(int sailLogChapterId) {
    return All(tableRaidSailLogEpisodeDao, &TableRaidSailLogEpisode::sailLogChapterId, sailLogChapterId);
  }
  static TableRaidSailLogEpisode* GetTableRaidSailLogEpisode(int sailLogEpisodeId) {
    return tableRaidSailLogEpisodeDao.GetById(sailLogEpisodeId);
  }
  // Star conditions are keyed by their type.
  static TableRaidStarContion* GetTableRaidStarContion(int conditionType) {
    return tableRaidStarContionDao.GetById(conditionType);
  }
};
