#pragma once
#include "base/Find.h"
#include "tables/TableMoraleProDecr.h"

struct TableMoraleProDecrBlo {
  static int GetMoraleProDecrById(int id) {
    return FieldOr(tableMoraleProDecrDao.GetById(id), &TableMoraleProDecr::proDecr, 0);
  }
};
