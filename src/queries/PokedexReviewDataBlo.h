/*
 * Reads the intimacy tables. Single chapters, units and rewards come by id. The lists of whole
 * tables are new vectors of row pointers, so a caller can sort or filter its list without
 * disturbing the table's order.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableIntimacyChapter.h"
#include "tables/TableIntimacyIcon.h"
#include "tables/TableIntimacyReward.h"
#include "tables/TableIntimacyUnit.h"

// Reviews of the characters.
struct PokedexReviewDataBlo {
  static TableIntimacyChapter* GetIntimacyChapterById(int chapterId) {
    return tableIntimacyChapterDao.GetById(chapterId);
  }
  static TableIntimacyUnit* GetIntimacyUnitById(int id) { return tableIntimacyUnitDao.GetById(id); }
  static TableIntimacyReward* GetIntimacyRewardById(int barId) { return tableIntimacyRewardDao.GetById(barId); }
  static std::vector<TableIntimacyChapter*> GetAllIntimacyChapter() {
    return {tableIntimacyChapterDao.begin(), tableIntimacyChapterDao.end()};
  }
  static std::vector<TableIntimacyUnit*> GetAllIntimacyUnit() {
    return {tableIntimacyUnitDao.begin(), tableIntimacyUnitDao.end()};
  }
  // Returns the reward rows themselves, not a number.
  static std::vector<TableIntimacyReward*> GetAllIntimacyBarNum() {
    return {tableIntimacyRewardDao.begin(), tableIntimacyRewardDao.end()};
  }
  static std::vector<TableIntimacyIcon*> GetAllIntimacyIcon() {
    return {tableIntimacyIconDao.begin(), tableIntimacyIconDao.end()};
  }
  // Gives one target for each id, in the same order and with repeats kept. An unknown unit gives 0
  // instead of being skipped, so the entry at index 2 belongs to unitIds[2].
  static std::vector<int> GetReceiveType(const std::vector<int>& unitIds) {
    std::vector<int> targets;
    for (const int id : unitIds) targets.push_back(FieldOr(GetIntimacyUnitById(id), &TableIntimacyUnit::target, 0));
    return targets;
  }
};
