/*
 * Looks up the invitation card's background in row 4 of the share table.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableShareConfig.h"

struct TableShareConfigBlo {
  static std::string_view GetShareInviteCodeBgPath() {
    return FieldOr(tableShareConfigDao.GetById(4), &TableShareConfig::data, "");
  }
};
