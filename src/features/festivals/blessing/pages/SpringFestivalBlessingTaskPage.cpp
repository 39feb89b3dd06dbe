/*
 * Lists the blessing tasks with the state of each reward, and shows a reward once the server has
 * granted it. Opening joins the task table with the progress and the taken rewards held in
 * BlessNetDataManager. A granted reward updates that shared data and the matching row only, so the
 * rows keep their order until the page is opened again.
 */
#include "features/festivals/blessing/pages/SpringFestivalBlessingTaskPage.h"

#include "features/festivals/blessing/BlessNetDataManager.h"
#include "features/festivals/Events.h"
#include "features/rewards/GetPageParam.h"
#include "tables/TableBlessTask.h"

static PageClass<SpringFestivalBlessingTaskPage> springFestivalBlessingTaskPageEntry{"SpringFestivalBlessingTaskPage",
                                                                                     PopUp};

void SpringFestivalBlessingTaskPage::DoOpen() {
  QXPage::DoOpen();
  On(&SpringFestivalBlessingTaskPage::SCBlessGetTaskReward);
  SCRefresh();
}

void SpringFestivalBlessingTaskPage::SCRefresh() {
  const auto& festival = BlessNetDataManager::Instance();
  std::vector<std::pair<const TableBlessTask*, RewardState>> tasks;
  for (const TableBlessTask* task : tableBlessTaskDao) {
    // Progress is counted by task type, not by task: with 3 done of a type, its task that needs 2
    // is Ready and its task that needs 5 is Locked. A type without an entry counts as not done.
    const auto done = festival.serverMap.find(task->type);
    const bool isDone = done != festival.serverMap.end() && done->second >= task->num;
    // Taken is tested first, because a task whose reward was taken still meets its target.
    tasks.emplace_back(task, festival.alreadyTaskRewards.contains(task->id) ? RewardState::Taken
                             : isDone                                       ? RewardState::Ready
                                                                            : RewardState::Locked);
  }
  // The sort is stable, so tasks of equal rank keep the order of the table.
  std::ranges::stable_sort(tasks, {}, [](const auto& entry) { return ReadyFirst(entry.second); });
  firstItem.Show(
      tasks, [](SpringFestivalBlessingTaskItem& item, const auto& entry) { item.Refresh(*entry.first, entry.second); });
}

void SpringFestivalBlessingTaskPage::SCBlessGetTaskReward(const msg::SCBlessGetTaskReward& reward) {
  BlessNetDataManager::Instance().alreadyTaskRewards.insert(reward.taskId);
  for (const auto& item : firstItem.Shown()) {
    if (item->TaskId() == reward.taskId) item->ShowTaken();
  }
  OpenPage("ActivityGetPage",
           GetPageParam{.type = GetPageType::TurnGetItem, .rewardList = reward.rewards, .combineItems = false});
}

void SpringFestivalBlessingTaskPage::OnClickCloseButton() {
  Close();
  EventManager::TriggerEvent(CommonEvent::SPRING_BLESS_TASK_REFRESH);
}
