/*
 * Reads the enemy groups and boxes of a story episode, and the scene it is played in. Groups and
 * boxes come either singly by their own id or as a list by the episode id in their rows.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableRaidMainStoryEpisode.h"
#include "tables/TableRaidRunMap.h"
#include "tables/TableRaidRunMapBox.h"
#include "tables/TableRaidRunMapEnemyGroup.h"

// What waits on the run map of a story episode.
struct RaidMainStoryEnemyBlo {
  static TableRaidRunMap* GetSceneDictBuyRunMapId(int runMapId) { return tableRaidRunMapDao.GetById(runMapId); }
  // Searches by the episodeId field, not by the key of the table.
  static TableRaidMainStoryEpisode* GetSceneDictBuyEpisodeId(int episodeId) {
    return Find(tableRaidMainStoryEpisodeDao, &TableRaidMainStoryEpisode::episodeId, episodeId);
  }
  // Several rows can share an episode id; the last one decides. Its runMapId leads to the run map,
  // whose sceneMapId is returned. The result is 0 when either row is missing.
  static int GetSceneIdBuyEpisodeId(int episodeId) {
    const auto* episode = Last(All(tableRaidMainStoryEpisodeDao, &TableRaidMainStoryEpisode::episodeId, episodeId));
    return episode ? FieldOr(GetSceneDictBuyRunMapId(episode->runMapId), &TableRaidRunMap::sceneMapId, 0) : 0;
  }
  static std::vector<int> GetFightSceneIds(int episodeId);  // each once
  static TableRaidRunMapEnemyGroup* GetMonsterInfo(int groupId) {
    return tableRaidRunMapEnemyGroupDao.GetById(groupId);
  }
  static std::vector<TableRaidRunMapEnemyGroup*> GetOutsideMonsterInfo(int episodeId) {
    return All(tableRaidRunMapEnemyGroupDao, &TableRaidRunMapEnemyGroup::episodeId, episodeId);
  }
  static TableRaidRunMapBox* GetBoxInfo(int boxId) { return tableRaidRunMapBoxDao.GetById(boxId); }
  static std::vector<TableRaidRunMapBox*> GetOutSideBoxInfo(int episodeId) {
    return All(tableRaidRunMapBoxDao, &TableRaidRunMapBox::episodeId, episodeId);
  }
};
