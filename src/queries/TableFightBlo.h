#pragma once
#include "base/Find.h"
#include "tables/TableFightSkipDeclare.h"

// Whether a fight of a type and sub-parameter may be skipped or left.
struct TableFightBlo {
  static TableFightSkipDeclare* GetTableFightSkipDeclare(int fightType, int subPara) {
    return First(tableFightSkipDeclareDao.GetByTwoIndex(fightType, subPara));
  }
  static bool IsHaveFightSkipDeclare(int fightType, int subPara) {
    return FieldOr(GetTableFightSkipDeclare(fightType, subPara), &TableFightSkipDeclare::IsCanSkip, 0) > 0;
  }
  static bool IsHaveFightExitDeclare(int fightType, int subPara) {
    return FieldOr(GetTableFightSkipDeclare(fightType, subPara), &TableFightSkipDeclare::IsCanExit, 0) > 0;
  }
};
