/*
 * Passes position lookups on to TableFormationInfoBlo, which reads the table.
 */
#pragma once
#include "queries/TableFormationInfoBlo.h"

struct TableFormationPosBlo {
  static std::vector<int> GetPosByID(int formationId) {
    return TableFormationInfoBlo::GetIndexByFormationId(formationId);
  }
};
