#pragma once
#include "base/Find.h"
#include "tables/TableCatchActionBackAgainCost.h"
#include "tables/TableCatchActionReward.h"

struct CatchActionBlo {
  static TableCatchActionBackAgainCost* GetBackAgainCost(int step) {
    return Find(tableCatchActionBackAgainCostDao, &TableCatchActionBackAgainCost::id, step);
  }
  static int GetRewardSuccessNum(int id) {
    return FieldOr(tableCatchActionRewardDao.GetById(id), &TableCatchActionReward::totalSuccessNum, 0);
  }
};
