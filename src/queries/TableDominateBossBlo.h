/*
 * Lists the dominate boss levels and reads which heroes a level asks for.
 */
#pragma once
#include "base/Find.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "tables/TableDominateBoss.h"

struct TableDominateBossBlo {
  static Rows<TableDominateBoss> GetAllLevelInfos() { return tableDominateBossDao.CacheList(); }
  // Levels count from 1 and are found by place, not by a field: level 3 reads entry 2, so the rows
  // must stay in level order.
  static TableDominateBoss* GetLevelInfoByLevelId(int level) { return At(GetAllLevelInfos(), level - 1); }
  static std::vector<int> HeroesWantedBy(const TableDominateBoss* level) {  // with all of them the reward is doubled
    std::vector<int> ids;
    // Empty pieces are dropped, so "12;15;" gives 12 and 15. A piece that does not parse stays in
    // the list as 0.
    for (const auto id : text::Split(FieldOr(level, &TableDominateBoss::needHero, ""), ";", text::Empty::Drop))
      ids.push_back(text::ParseOr(id, 0));
    return ids;
  }
};
