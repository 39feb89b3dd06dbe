/*
 * Offers static lookups into the ultimate challenge tables and keeps no state of its own. Chapter
 * lookups also depend on the player, through the server flag, while the others depend on their
 * arguments alone. GetRankRewards is the one that builds something new, joining the rows of
 * GetReward into bands that are ready to show.
 */
#pragma once
#include "base/Find.h"
#include "tables/ItemStrings.h"
#include "tables/TableUltimateBossSkill.h"
#include "tables/TableUltimateChapter.h"
#include "tables/TableUltimateEntry.h"
#include "tables/TableUltimateRank.h"
#include "tables/TableUltimateRankReward.h"
#include "tables/TableUltimateRole.h"
#include "tables/TableUltimateScoreReward.h"

// rankId is the printed label, such as 11-20, and not the number that GetRankRewards takes; the
// bounds stay as the table has them.
struct UCRewardItemParams {  // a band of ranks and what it earns
  std::string rankId;
  int rankBefore = 0, rankAfter = 0;
  bool islast = false;
  ItemList rewards;
};

// The ultimate challenge. Chapters are those of the player's kind of server.
struct TableUltimateChallengeBlo {
  static std::vector<TableUltimateChapter*> GetAllShowedChapters();
  static std::vector<TableUltimateChapter*> GetChapterInfos(int chapter);  // one a difficulty
  // Takes the first of the chapter's rows, so it suits what does not differ between difficulties.
  static TableUltimateChapter* GetChapterInfo(int chapter) { return First(GetChapterInfos(chapter)); }
  static Rows<TableUltimateRole> GetAllHerosInfo() { return tableUltimateRoleDao.CacheList(); }
  static Rows<TableUltimateRole> GetHeroInfos(int chapter) { return tableUltimateRoleDao.GetByOneIndex(chapter); }
  static TableUltimateRole* GetHeroInfo(int chapter,
                                        int day) {  // days count from 1; the last row serves all later ones
    const auto days = GetHeroInfos(chapter);
    // With 5 rows, day 3 takes place 2 and day 9 is held at 5 and takes place 4. The explicit type
    // is needed because std::min wants both arguments alike.
    return At(days, std::min<int64_t>(day, std::ssize(days)) - 1);
  }
  static TableUltimateEntry* GetEntry(int entryId) { return tableUltimateEntryDao.GetById(entryId); }
  static Rows<TableUltimateEntry> GetAllEntrys() { return tableUltimateEntryDao.CacheList(); }
  static TableUltimateBossSkill* GetBossSkill(int id) { return tableUltimateBossSkillDao.GetById(id); }
  static Rows<TableUltimateRank> GetAllRanks() { return tableUltimateRankDao.CacheList(); }
  static TableUltimateRank* GetRank(int id) { return tableUltimateRankDao.GetById(id); }
  static Rows<TableUltimateRankReward> GetReward(int rankId) {
    return tableUltimateRankRewardDao.GetByOneIndex(rankId);
  }
  static std::vector<UCRewardItemParams> GetRankRewards(int rankId);
  static TableUltimateScoreReward* GetSocreReward(int id) { return tableUltimateScoreRewardDao.GetById(id); }
};
