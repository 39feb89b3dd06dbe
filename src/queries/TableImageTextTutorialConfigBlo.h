/*
 * Collects the rows of the image and text tutorial table that have a given type.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableImageTextTutorialConfig.h"

struct TableImageTextTutorialConfigBlo {
  static std::vector<TableImageTextTutorialConfig*> GetTabConfigDatasByType(int type) {
    return All(tableImageTextTutorialConfigDao, &TableImageTextTutorialConfig::type, type);
  }
};
