/*
 * Fetches dialogs and the options that belong to them by dialog id.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableDialog.h"
#include "tables/TableDialogOption.h"

struct TableDialogBlo {
  static TableDialog* GetTableDialogById(int dialogId) { return tableDialogDao.GetById(dialogId); }
  static std::vector<TableDialogOption*> GetTableDialogOptionsByDialogId(int dialogId) {
    return All(tableDialogOptionDao, &TableDialogOption::dialogId, dialogId);
  }
  // Nothing already in the list is cleared or checked for duplicates, so calling it twice for one
  // dialog adds its options twice.
  static void GetTableDialogOptionsByDialogId(int dialogId,
                                              std::vector<TableDialogOption*>& options) {  // adds to the list
    const auto more = GetTableDialogOptionsByDialogId(dialogId);
    options.insert(options.end(), more.begin(), more.end());
  }
};
