#include "features/welfare/carnival/NewOpenServiceCarnivalTaskItem.h"

#include "data/common/Texts.h"
#include "queries/TableCarnivalTaskBlo.h"

static Class<NewOpenServiceCarnivalTaskItem> carnivalTaskItemEntry{"NewOpenServiceCarnivalTaskItem"};

static std::string WordsOf(const TableCarnivalTask& row) {
  if (row.taskDesc.empty()) Log::Error("[Text]表里不存在 Id:{}", row.taskId);
  return text::Format(CommonMethod::ConvertEscapeChars(row.taskDesc), row.taskTarget1, row.taskTarget2);
}

void NewOpenServiceCarnivalTaskItem::SetData(const msg::CarnivalTask& task) {
  static constexpr int reachedAtOnce = 34;  // whatever the server counts
  curTaskId = task.taskId;
  CommonTaskItemData data{
      .taskId = task.taskId, .state = task.taskState, .progress = task.curTargetNum, .target = task.maxTargetNum};
  const auto* row = TableCarnivalTaskBlo::GetCarnivalTask(curTaskId);
  carnivalSpecialItem.SetActive(row);
  if (row) {
    data.desc = WordsOf(*row);
    data.rewards = CommonMethod::ParseItemBase(row->taskReward);
    data.jumpId = TableCarnivalTaskBlo::GetCarnivalTaskModuleTarget(row->taskType) ? row->taskType : 0;
    if (row->taskType == reachedAtOnce) data.progress = 0, data.target = 1;
    carnivalSpecialItem->SetSpecialData(*row);
  }
  if (StepRewards(task.taskState) != RewardState::Locked) data.progress = data.target;
  RefreshUI(data);
}
