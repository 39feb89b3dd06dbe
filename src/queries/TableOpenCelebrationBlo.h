/*
 * Gives access to the opening celebration's six tables: the celebrations, their days, daily gifts,
 * gift prices, tasks and task groups. Nothing is computed here; each method passes its keys on to
 * one table.
 */
#pragma once
#include "tables/TableOpenCelebration.h"
#include "tables/TableOpenCelebrationDaily.h"
#include "tables/TableOpenCelebrationDailyGift.h"
#include "tables/TableOpenCelebrationDailyGiftPrice.h"
#include "tables/TableOpenCelebrationTask.h"
#include "tables/TableOpenCelebrationTaskGroup.h"

struct TableOpenCelebrationBlo {
  static Rows<TableOpenCelebration> GetOpenCelebrationList() { return tableOpenCelebrationDao.CacheList(); }
  static TableOpenCelebration* GetOpenCelebrationById(int id) { return tableOpenCelebrationDao.GetById(id); }
  /* The day number itself is the row's id. */
  static TableOpenCelebrationDaily* GetOpenCelebrationDailyById(int day) {
    return tableOpenCelebrationDailyDao.GetById(day);
  }
  static TableOpenCelebrationDailyGift* GetOpenCelebrationDailyGiftById(int giftId) {
    return tableOpenCelebrationDailyGiftDao.GetById(giftId);
  }
  /* Keyed by gift first and number of purchases second. It hands over the matching rows as a list,
     so the caller has to pick from it and allow for an empty one. */
  static Rows<TableOpenCelebrationDailyGiftPrice> GetOpenCelebrationDailyGiftPriceByTwoIndex(int giftId, int buyTimes) {
    return tableOpenCelebrationDailyGiftPriceDao.GetByTwoIndex(giftId, buyTimes);
  }
  static TableOpenCelebrationTask* GetOpenCelebrationTaskById(int taskId) {
    return tableOpenCelebrationTaskDao.GetById(taskId);
  }
  static TableOpenCelebrationTaskGroup* GetTableOpenCelebrationTaskGroupById(int groupId) {
    return tableOpenCelebrationTaskGroupDao.GetById(groupId);
  }
};
