/*
 * Finds rows of the two guide tables, either one row by its own id or all rows of a group: guides
 * by guideTypeId, targets by guideID. The groups come as new vectors of pointers to rows.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableStrongGuide.h"
#include "tables/TableStrongGuideTarget.h"

// Ways to grow stronger.
struct TableStrongGuideBlo {
  static TableStrongGuide* GetTableStrongGuide(int strongGuideID) { return tableStrongGuideDao.GetById(strongGuideID); }
  static std::vector<TableStrongGuide*> GetAllStrongGuides(int guideTypeId) {
    return All(tableStrongGuideDao, &TableStrongGuide::guideTypeId, guideTypeId);
  }
  static TableStrongGuideTarget* GetTableStrongGuideTarget(int targetID) {
    return tableStrongGuideTargetDao.GetById(targetID);
  }
  static std::vector<TableStrongGuideTarget*> GetTableStrongGuideTargetList(int guideID) {
    return All(tableStrongGuideTargetDao, &TableStrongGuideTarget::guideID, guideID);
  }
};
