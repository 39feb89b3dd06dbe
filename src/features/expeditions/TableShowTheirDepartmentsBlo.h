/*
 * Looks things up in a table whose rows put a hero into a class group and can carry the group's
 * title or hide it. Each call searches the table anew.
 */
#pragma once
#include <set>

#include "base/Find.h"
#include "tables/TableShowTheirDepartments.h"

// The groups in which the expedition shows heroes.
struct TableShowTheirDepartmentsBlo {
  static std::set<int> GetAllGroup() {
    const auto groups = Each(tableShowTheirDepartmentsDao, &TableShowTheirDepartments::ClassGroup);
    return {groups.begin(), groups.end()};
  }
  static std::vector<TableShowTheirDepartments*> GetListByGroup(int classGroup) {
    return All(tableShowTheirDepartmentsDao, &TableShowTheirDepartments::ClassGroup, classGroup);
  }
  // The title need not stand in every row of the group: the first one that isn't empty counts, and
  // without one the result is empty.
  static std::string_view GetTitle(int group) {
    const auto* titled =
        Find(GetListByGroup(group), [](const TableShowTheirDepartments& row) { return !row.Title.empty(); });
    return FieldOr(titled, &TableShowTheirDepartments::Title, {});
  }
  // A single row with ishide 1 hides the whole group.
  static bool GetIsShow(int group) { return !Find(GetListByGroup(group), &TableShowTheirDepartments::ishide, 1); }
  static std::vector<TableShowTheirDepartments*> GetDataByHeroId(int heroID) {
    return All(tableShowTheirDepartmentsDao, &TableShowTheirDepartments::HeroID, heroID);
  }
};
