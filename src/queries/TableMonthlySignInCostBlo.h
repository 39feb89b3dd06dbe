/*
 * Fetches the sign-in cost row whose id is the buy count.
 */
#pragma once
#include "tables/TableMonthlySignInCost.h"

struct TableMonthlySignInCostBlo {
  static TableMonthlySignInCost* GetTableMonthlySignInCostById(int buyCount) {
    return tableMonthlySignInCostDao.GetById(buyCount);
  }
};
