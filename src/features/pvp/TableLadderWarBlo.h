/*
 * Reads from one table which actions a model plays in the ladder war. The two single actions fall
 * back to a common mood, while the winner's list has no fallback and may come back empty.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableLadderWarModelAction.h"

// What models do in the ladder war.
struct TableLadderWarBlo {
  static TableLadderWarModelAction* GetTableLadderWarModelActionByModelId(int modelId) {
    return tableLadderWarModelActionDao.GetById(modelId);
  }
  static std::string_view GetTableOnceLaderOpenActionByModelId(int modelId) {
    const auto action =
        FieldOr(GetTableLadderWarModelActionByModelId(modelId), &TableLadderWarModelAction::onceLadderOpen, {});
    // Empty stands for two cases alike: the model has no row, or its row leaves this action blank.
    return action.empty() ? "mood01" : action;
  }
  static std::string_view GetTableOnceLaderSupportActionByModelId(int modelId) {
    const auto action =
        FieldOr(GetTableLadderWarModelActionByModelId(modelId), &TableLadderWarModelAction::onceLadderSupport, {});
    return action.empty() ? "mood02" : action;
  }
  static std::vector<std::string_view> GetWinnerAction(int modelId) {
    const auto actions =
        FieldOr(GetTableLadderWarModelActionByModelId(modelId), &TableLadderWarModelAction::winnerAction, {});
    return {actions.begin(), actions.end()};
  }
};
