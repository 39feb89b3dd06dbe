/*
 * Looks up newbie guide data in three separate tables: stage locks, task descriptions and level
 * sprints.
 */
#pragma once
#include "tables/TableNewbieGuideGrowGuideAndConsumerFeedback.h"
#include "tables/TableNewbieGuideGrowSprint.h"
#include "tables/TableNewbieGuideStageLock.h"

struct TableNewbieGuideBlo {
  /* The index takes the stage first and the group second; both are ints, so a swap would compile
     unnoticed. */
  static Rows<TableNewbieGuideStageLock> GetByStateAndGroup(int stage, int group) {
    return tableNewbieGuideStageLockDao.GetByTwoIndex(stage, group);
  }
  static TableNewbieGuideGrowGuideAndConsumerFeedback* GetDescByTaskId(int id) {
    return tableNewbieGuideGrowGuideAndConsumerFeedbackDao.GetById(id);
  }
  static TableNewbieGuideGrowSprint* GetExpByLevel(int level) { return tableNewbieGuideGrowSprintDao.GetById(level); }
};
