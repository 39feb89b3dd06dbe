#pragma once
#include "base/Find.h"
#include "tables/TableTeamTarget.h"

// What a team sets out to do. Several targets share a type; the first of the file speaks for it.
struct TableTeamTargetBlo {
  static TableTeamTarget* GetTeamTarget(int targetId) { return tableTeamTargetDao.GetById(targetId); }
  static TableTeamTarget* GetFirstTargetByTargetType(int targetType) {
    return Find(tableTeamTargetDao, &TableTeamTarget::targetType, targetType);
  }
  static int GetTargetCheckTypeByTargetType(int targetType) {
    return FieldOr(GetFirstTargetByTargetType(targetType), &TableTeamTarget::targetCheckType, -1);
  }
  static int GetTargetMemberCountByTargetType(int targetType) {
    return FieldOr(GetFirstTargetByTargetType(targetType), &TableTeamTarget::needMemberNum, -1);
  }
  static std::string_view GetTargetTitleByTargetType(int targetType) {  // as it is shown
    return FieldOr(GetFirstTargetByTargetType(targetType), &TableTeamTarget::targetNameIndex, "");
  }
};
