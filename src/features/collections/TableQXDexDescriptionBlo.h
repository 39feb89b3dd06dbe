#pragma once
#include "base/Find.h"
#include "tables/TableQXDexDescription.h"

struct TableQXDexDescriptionBlo {
  static TableQXDexDescription* GetDescription(int conditionId) {
    return Find(tableQXDexDescriptionDao, &TableQXDexDescription::ID, conditionId);
  }
};
