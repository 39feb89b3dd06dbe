#pragma once
#include "base/Find.h"
#include "tables/TableCrawlTowerChapter.h"
#include "tables/TableCrawlTowerPassReward.h"
#include "tables/TableCrawlTowerWeekTask.h"

// The crawl tower, whose top is chapter 100.
struct TableCrawlTowerBlo {
  static TableCrawlTowerChapter* GetTowerChapter(int chapterId) { return tableCrawlTowerChapterDao.GetById(chapterId); }
  static TableCrawlTowerWeekTask* GetTowerWeekTask(int taskId) { return tableCrawlTowerWeekTaskDao.GetById(taskId); }
  static Rows<TableCrawlTowerPassReward> GetPassRewardConfs() { return tableCrawlTowerPassRewardDao.CacheList(); }
  static int GetMaxCharpterId() {
    return std::min(Largest(tableCrawlTowerChapterDao, &TableCrawlTowerChapter::chapterId, 0), 100);
  }
  static int GetFightPowerMaxChapter(int fightPower);  // the hardest chapter that the power is enough for, or 0
};
