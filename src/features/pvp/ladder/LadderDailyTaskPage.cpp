/*
 * Fills a popup with rows of daily tasks and puts its red point out when nothing is left to
 * collect. Opening registers the handlers before the request goes out. The list's reply rebuilds
 * the rows, and a reward's reply refreshes the row with the same task id and opens the page that
 * shows the gain.
 */
#include "features/pvp/ladder/LadderDailyTaskPage.h"

#include "data/red_points/RedPointTips.h"
#include "features/pvp/ladder/TableIntegralTaskBlo.h"
#include "features/rewards/GetPageParam.h"
#include "protocol/integral_arena.h"

static PageClass<LadderDailyTaskPage> ladderDailyTaskPageEntry{"LadderDailyTaskPage", PopUp};

void LadderDailyTaskPage::DoOpen() {
  QXPage::DoOpen();
  Register();
  RequrestTaskInfo();
}

void LadderDailyTaskPage::DoClose(bool immediately) {
  StopAll();
  QXPage::DoClose(immediately);
}

void LadderDailyTaskPage::Register() {
  On([this](const msg::SCLookIntegralTask& reply) { InitContent(reply.tasks); });
  On([this](const msg::SCGetIntegralTaskReward& reply) {
    if (reply.task) OnReceived(*reply.task, TableIntegralTaskBlo::GetTaskRewardById(reply.task->taskId));
  });
}

void LadderDailyTaskPage::RequrestTaskInfo() { Ask(msg::CSLookIntegralTask{}); }

// They come in one after the other, the first time.
void LadderDailyTaskPage::InitContent(const Tasks& tasks) {
  constexpr float step = 0.1f;
  // The exchange empties the member first, so the loop walks the old rows alone and the new ones
  // start from an empty list.
  for (const auto& row : std::exchange(taskItemsList, {})) {
    if (row) Destroy(&row->node);
  }
  // True only for the first list this page object gets. The rows then start at 0, 0.1, 0.2 and so
  // on.
  const bool comeIn = !std::exchange(haveComeIn, true);
  float delay = 0;
  for (const auto& task : tasks) {
    taskItemsList.emplace_back(CreateItem())->SetItem(task->state, task->taskId, task->progress, comeIn, delay);
    delay += step;
  }
  CheckRedPoint();
}

void LadderDailyTaskPage::OnReceived(const msg::IntegralTask& task, const ItemList& rewards) {
  for (const auto& row : taskItemsList) {
    if (row->TaskId() == task.taskId) row->RefreshItem(task.state, task.taskId, task.progress);
  }
  CheckRedPoint();
  OpenPage("GetPage", GetPageParam{.rewardList = rewards});
}

int LadderDailyTaskPage::RedPointType() const { return msg::RedPointType::LADDER_MATCH_DAILY_TASK_REWARD; }

void LadderDailyTaskPage::CheckRedPoint() const {
  const bool isAnyLeft = std::ranges::any_of(taskItemsList, [](const auto& row) { return row->CanReceive(); });
  // This can only put the point out, never light it. An empty list puts it out too.
  if (!isAnyLeft) ShowRedPoint(RedPointType(), false);
}
