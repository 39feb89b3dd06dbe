/*
 * Fetches sweep episodes one by one by id, or the whole list.
 */
#pragma once
#include "tables/TableRaidSweepEpisode.h"

struct TableRaidSweepEpisodeBlo {
  static TableRaidSweepEpisode* GetRaidSweepEpisode(int sweepEpisodeId) {
    return tableRaidSweepEpisodeDao.GetById(sweepEpisodeId);
  }
  static Rows<TableRaidSweepEpisode> GetAllRaidSweepEpisode() { return tableRaidSweepEpisodeDao.CacheList(); }
};
