#pragma once
#include "tables/TableRaidMainStoryEpisode.h"
#include "tables/TableRaidSideStoryEpisode.h"

struct TableRaidEpisodeBlo {
  static TableRaidMainStoryEpisode* GetTableMainStoryEpisode(int episodeId) {
    return tableRaidMainStoryEpisodeDao.GetById(episodeId);
  }
  static TableRaidSideStoryEpisode* GetTableSideStoryEpisode(int episodeId) {
    return tableRaidSideStoryEpisodeDao.GetById(episodeId);
  }
};
