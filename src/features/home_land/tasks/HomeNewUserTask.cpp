/*
 * Joins a newcomer's task from the server with its table row and works out the goals to show.
 * Targets reads the row's columns by task type: gathering gives one goal for each matching item,
 * the other known types give a single goal.
 */
#include "features/home_land/tasks/HomeNewUserTask.h"

#include "features/home_land/HomeLandData.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableItem.h"

using enum msg::HomeLandNewUserTaskType;

// The row is looked up through info, as told has been moved from by then; this relies on info
// being declared before row.
HomeNewUserTask::HomeNewUserTask(Info told)
    : info(std::move(told)), row(info ? TableHomeLandBlo::GetHomeNewUserTask(info->taskId) : nullptr) {}

bool HomeNewUserTask::WantsItems() const { return row && row->taskType == HOME_RESOURCE; }

// Needs both row and info, which Targets checks beforehand.
static std::vector<HomeNewUserTask::Target> ItemsToGather(const HomeNewUserTask& task) {
  std::vector<HomeNewUserTask::Target> targets;
  for (const auto& wanted : CommonMethod::ParseItemBase(task.row->targetThree)) {
    const auto* item = tableItemDao.GetById(wanted->id);
    for (const auto& held : task.info->resources) {
      // An item gets a goal only if the tables know it and resources has an entry for it. Wanting
      // 5 with 3 held gives 3 of 5, not reached.
      if (!item || held->id != wanted->id) continue;
      targets.push_back({.text = text::Format(task.row->taskSummarize, item->name),
                         .have = held->num,
                         .need = wanted->num,
                         .isReached = held->num >= wanted->num,
                         .itemId = wanted->id});
    }
  }
  return targets;
}

std::vector<HomeNewUserTask::Target> HomeNewUserTask::Targets() const {
  if (!row || !info) return {};
  Target target{.text = std::string(row->taskSummarize), .have = info->curProcess};
  switch (row->taskType) {
    case HOME_BUILDING_NUM:
    case HOME_BUILDING_LEV:
    // These types keep the amount in targetTwo, since targetOne holds the building type for some
    // of them. The two below keep it in targetOne.
    case HOME_WORK_HERO: target.need = row->targetTwo; break;
    case HOME_RESOURCE: return ItemsToGather(*this);
    case HOME_FORMATION:
    case HOME_PROSPERITY: target.need = row->targetOne; break;
    default: return {};
  }
  target.isReached = target.have >= target.need;
  if (row->taskType == HOME_PROSPERITY) target.have = HomeLandData::Instance().Prosperity;
  return {target};
}

HomeNewUserTask::Info HomeNewUserTask::Sample() { return msg::HomeLandNewUserTaskInfo{.taskId = 1, .curProcess = 1}; }
