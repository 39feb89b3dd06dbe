/*
 * Joins a task as the server sent it with its table row into the data that a list shows, for daily
 * and weekly tasks alike.
 */
#include "features/passes/battle_pass/BPTaskRow.h"

#include "data/settings/GameUserData.h"
#include "features/passes/battle_pass/BattlePassData.h"
#include "tables/TableTextBlo.h"

CommonTaskItemData BPTaskRow(const msg::NavigationPassTaskItem& task) {
  const auto* row = TableBattlePassBlo::GetPassTask(task.id);
  // A task without a table row still yields an entry, with default values.
  if (!row) return {};
  const bool isWeekly = row->type == 1;
  // State 1 waits for a claim, which weekly tasks do not need, so theirs becomes 2.
  CommonTaskItemData data{.taskId = task.id,
                          .state = isWeekly && task.state == 1 ? 2 : int{task.state},
                          .progress = task.progress,
                          .target = row->needTimes,
                          .desc = std::string(row->desc),
                          .title = std::string(row->descr),
                          .jumpId = row->targetId,
                          .picture = row->texture};
  if (task.playerExp != 0) data.rewards = {msg::ItemBase{.type = msg::ItemBaseType::EXP, .num = task.playerExp}};
  if (row->exp != 0)
    data.points = isWeekly ? T("BattlePassWeekTask", fmt::format("+{}", row->exp)) : T("BattlePassExp", row->exp);
  // Appended, so the experience comes first when a task gives both.
  if (row->active != 0) data.points += "  " + T("BattlePassActive", row->active);
  // Only on a classic server can a target that is not open close the row.
  data.isClosed = Account().isClassicServer && !BattlePassData::Instance().GetGoBtnStateById(row->targetId);
  return data;
}
