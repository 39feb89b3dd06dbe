/*
 * Serves hero training and perfect training rows, whole or narrowed down.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableNewHeroTrain.h"
#include "tables/TableNewPerfectTrain.h"

struct TableNewRoleTrainBlo {
  static TableNewHeroTrain* GetTrainData(int id) { return tableNewHeroTrainDao.GetById(id); }
  static Rows<TableNewHeroTrain> GetAllHeroTrains() { return tableNewHeroTrainDao.CacheList(); }
  static Rows<TableNewPerfectTrain> GetAllPerfectHeroTrains() { return tableNewPerfectTrainDao.CacheList(); }
  /* The index narrows the rows to the train type, then a scan keeps those of the page type. The
     result can hold several hero levels. */
  static std::vector<TableNewHeroTrain*> GetHeroTrainsByTypes(int trainType, int pageType) {
    return All(tableNewHeroTrainDao.GetByOneIndex(trainType), &TableNewHeroTrain::pageType, pageType);
  }
  /* Adds the hero level to the same search and gives a single row. */
  static TableNewHeroTrain* GetHeroTrainsByTypes(int trainType, int pageType, int heroLevel) {
    return Find(tableNewHeroTrainDao.GetByOneIndex(trainType), &TableNewHeroTrain::pageType, pageType,
                &TableNewHeroTrain::heroLevel, heroLevel);
  }
};
