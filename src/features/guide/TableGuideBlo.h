#pragma once
#include "base/Find.h"
#include "tables/TableGuide.h"
#include "tables/TableGuideStep.h"
#include "tables/TableGuideStepButtonPath.h"

struct TableGuideBlo {
  static TableGuide* GetById(int guideId) { return tableGuideDao.GetById(guideId); }
  static Rows<TableGuide> GetAll() { return tableGuideDao.CacheList(); }
};

struct TableGuideStepBlo {
  static TableGuideStep* GetByTag(int tag) { return tableGuideStepDao.GetById(tag); }
  static Rows<TableGuideStep> GetByGuideId(int guideId) { return tableGuideStepDao.GetByOneIndex(guideId); }
  static TableGuideStep* GetByIndexAndId(int guideId, int stepId) {
    return Find(GetByGuideId(guideId), &TableGuideStep::stepId, stepId);
  }
  static Rows<TableGuideStep> GetAllStep() { return tableGuideStepDao.CacheList(); }
};
