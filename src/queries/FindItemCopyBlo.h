/*
 * Reads the find-item copies and their settings per difficulty. The getters for single settings
 * all pass through Value, which asks GetDifficultyData for the row of a copy and level.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableFindItemCopy.h"
#include "tables/TableFindItemCopyDifficulty.h"

struct FindItemCopyBlo {
  static TableFindItemCopy* GetCopyById(int copyId) { return tableFindItemCopyDao.GetById(copyId); }
  static Rows<TableFindItemCopy> GetAllCopies() { return tableFindItemCopyDao.CacheList(); }
  /* Takes the rows indexed under the copy, then picks the one whose difficultyLevel matches. */
  static TableFindItemCopyDifficulty* GetDifficultyData(int copyId, int difficultyLevel) {
    return Find(tableFindItemCopyDifficultyDao.GetByOneIndex(copyId), &TableFindItemCopyDifficulty::difficultyLevel,
                difficultyLevel);
  }
  static auto GetTimeLimit(int copyId, int difficulty) {
    return Value(copyId, difficulty, &TableFindItemCopyDifficulty::timeLimit);
  }
  static auto GetErrorPenalty(int copyId, int difficulty) {
    return Value(copyId, difficulty, &TableFindItemCopyDifficulty::errorPenalty);
  }
  static auto GetScoreCoefficient(int copyId, int difficulty) {
    return Value(copyId, difficulty, &TableFindItemCopyDifficulty::scoreCoefficient);
  }
  static auto GetItemCount(int copyId, int difficulty) {
    return Value(copyId, difficulty, &TableFindItemCopyDifficulty::itemCount);
  }

 private:
  /* The return type follows the member pointer, so one template serves fields of different types. */
  template <class Field>
  static Field Value(int copyId, int difficulty, Field TableFindItemCopyDifficulty::* field) {
    /* A missing row reads as 0, which callers cannot tell from a stored 0. */
    return FieldOr(GetDifficultyData(copyId, difficulty), field, 0);
  }
};
