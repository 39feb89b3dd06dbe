/*
 * Shows the carnival's days, the chosen day's tasks and a bar of rewards reached by points.
 * Opening clears `info` and tells the server, whose full reply is kept there for the Refresh
 * methods to draw from. A claim changes nothing until it is answered; the answer then patches
 * `info`, redraws what depends on it and shows what was gained. RefreshTabs and RefreshReward read
 * `info` without a check, so they may run only once it is filled.
 */
#include "features/festivals/open_server/OpenCarnivalLoginPage.h"

#include "base/Find.h"
#include "common/TaskJump.h"
#include "data/red_points/RedPointTips.h"
#include "features/passes/Events.h"
#include "features/rewards/ShowReceived.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableCarnivalTaskBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableCarnivalGroupReward.h"
#include "tables/TableCarnivalTaskModuleTarget.h"

using TaskState = msg::CarnivalTaskState;

static Class<OpenCarnivalSelectItem> openCarnivalSelectItemEntry{"OpenCarnivalSelectItem"};
static PageClass<OpenCarnivalLoginPage> openCarnivalLoginEntry{"OpenCanival/OpenCarnivalLoginPage"};

void OpenCarnivalSelectItem::RefreshItem(int day, bool isUnlock, bool isChosen) {
  dayTxt = T("Activity_DayNum", day);
  lockObj.SetActive(!isUnlock);
  // A locked day can't be pressed, so tabs pass only unlocked days to OnClickDay.
  toggle->SetInteractable(isUnlock);
  SetChosen(isChosen);
}

void OpenCarnivalLoginPage::DoOpen() {
  QXPage::DoOpen();
  On(&OpenCarnivalLoginPage::ReceiverAllPageInfo);
  On(&OpenCarnivalLoginPage::ReceiverTaskInfo);
  On(&OpenCarnivalLoginPage::ReceiverRewardInfo);
  On(CommonEvent::COMMON_TASK_GET_REWARD, [](int taskId) { Tell(msg::CSGetCarnivalTaskReward{.taskId = taskId}); });
  On(CommonEvent::COMMON_TASK_JUMP, &OpenCarnivalLoginPage::OnClickGo);
  // Drops the data of the last visit. Until the reply comes, RefreshTask lists nothing and
  // ChooseDay does nothing.
  info.reset();
  curSelectDay = 1;
  Tell(msg::CSEnterCarnival{});
}

void OpenCarnivalLoginPage::ReceiverAllPageInfo(const msg::SCEnterCarnival& reply) {
  info = reply;
  const auto day = [](int64_t time) { return ServerTimerTool::Java2CSTimeLocale(time).Text("yyyy/MM/dd"); };
  timeTxt = day(reply.startTime) + " - " + day(reply.endTime);
  RefreshTabs();
  RefreshTask();
  RefreshReward();
}

void OpenCarnivalLoginPage::RefreshTabs() {
  constexpr int days = 14;
  // The number of task groups is taken as the number of open days: with 3 groups, days 1 to 3 can
  // be pressed and 4 to 14 are locked.
  const int unlocked = static_cast<int>(info->taskGroups.size());
  tabObj.Show(std::views::iota(1, days + 1), [&](OpenCarnivalSelectItem& tab, int day) {
    tab.RefreshItem(day, day <= unlocked, day == curSelectDay);
    // The day is captured by value, because the press comes long after this loop's variables are
    // gone.
    tab.callBackItem = [this, day] { OnClickDay(day); };
  });
}

void OpenCarnivalLoginPage::OnClickDay(int day) {
  curSelectDay = day;
  const auto tabs = tabObj.Shown();
  // Tabs count from 0 and days from 1: the tab at index 2 is day 3.
  for (int i = 0; i < std::ssize(tabs); ++i) tabs[static_cast<size_t>(i)]->SetChosen(i + 1 == day);
  RefreshTask();
}

void OpenCarnivalLoginPage::ChooseDay(int day) {
  // Takes a day only if its group is there: with 3 groups, day 3 is chosen and day 4 is ignored.
  if (info && At(info->taskGroups, day - 1)) OnClickDay(day);
}

static std::string Words(const TableCarnivalTask& row) {
  // A first target of 0 or less leaves the text unformatted. A negative second target means there
  // is none, while 0 counts as a value: 5 and -1 pass only 5, but 5 and 0 pass both.
  if (row.taskTarget1 <= 0) return std::string(row.taskDesc);
  return row.taskTarget2 < 0 ? text::Format(row.taskDesc, row.taskTarget1)
                             : text::Format(row.taskDesc, row.taskTarget1, row.taskTarget2);
}

// What can be taken comes first, then what is under way.
void OpenCarnivalLoginPage::RefreshTask() {
  const auto day = info ? At(info->taskGroups, curSelectDay - 1) : nullptr;
  std::vector<CommonTaskItemData> rows;
  // Without a day an empty list stands in, so the view is emptied instead of keeping old rows.
  for (const auto& task : day ? day->tsaks : decltype(day->tsaks)()) {
    const auto* row = TableCarnivalTaskBlo::GetCarnivalTask(task->taskId);
    if (!row || task->taskState < TaskState::STATE_BEGIN || task->taskState > TaskState::STATE_REWARD) continue;
    // The jump belongs to the task's type, not to the single task. A missing row and a negative
    // target both end as 0 in jumpId.
    const int target = FieldOr(tableCarnivalTaskModuleTargetDao.GetById(row->taskType),
                               &TableCarnivalTaskModuleTarget::moduleTargetId, 0);
    rows.push_back({.taskId = task->taskId,
                    .state = task->taskState,
                    .progress = task->curTargetNum,
                    .target = row->taskTarget1,
                    .desc = Words(*row),
                    .rewards = CommonMethod::ParseItemBase(row->taskReward),
                    .jumpId = std::max(target, 0),
                    .picture = "scroll",
                    .points = fmt::format("+{}", row->carnivalExp)});
  }
  // The task id settles equal ranks, which keeps the order the same from one refresh to the next.
  std::ranges::sort(rows, {}, [](const auto& task) { return std::pair(ReadyFirst(task.state), task.taskId); });
  tasks = std::move(rows);
  CheckTaskRedPoint();
}

void OpenCarnivalLoginPage::OnClickGo(int targetId) { GoToTarget(*this, targetId); }

// Can only put the red point out, not light it. A single finished but unclaimed task keeps it as
// it is, even on a day that isn't chosen.
void OpenCarnivalLoginPage::CheckTaskRedPoint() const {
  constexpr int tasksPoint = 1234;
  if (!info) return;
  for (const auto& day : info->taskGroups) {
    if (Find(day->tsaks, &msg::CarnivalTask::taskState, int{TaskState::STATE_DONE})) return;
  }
  ShowRedPoint(tasksPoint, false);
}

// The server tells only what was taken.
void OpenCarnivalLoginPage::RefreshReward() {
  constexpr int rewardsPoint = 1233, taken = 1;
  std::vector<PointReward> steps;
  for (const auto& reward : info->rewards) {
    const auto* row = tableCarnivalGroupRewardDao.GetById(reward->id);
    if (!row) continue;
    // The points are compared first, so a reward out of reach is Locked whatever state was sent.
    // With 50 points, one that needs 60 is Locked, and one that needs 50 is Ready, or Taken if its
    // state is 1.
    const auto state = info->carnivalExp < row->carnivalExp ? RewardState::Locked
                       : reward->state == taken             ? RewardState::Taken
                                                            : RewardState::Ready;
    steps.push_back({row->id, row->carnivalExp, state, CommonMethod::ParseItemBase(row->reward)});
  }
  rewards->Show(info->carnivalExp, steps);
  // Like the one for tasks, this red point is only put out here, once no reward is ready.
  if (!std::ranges::count(steps, RewardState::Ready, &PointReward::state)) ShowRedPoint(rewardsPoint, false);
}

void OpenCarnivalLoginPage::ReceiverTaskInfo(const msg::SCGetCarnivalTaskReward& reply) {
  if (!info || !reply.task) return;
  info->carnivalExp = reply.carnivalExp;
  // Searches every day, since the reply names no day and another may have been chosen since the
  // claim.
  for (const auto& day : info->taskGroups) {
    if (const auto task = Find(day->tsaks, &msg::CarnivalTask::taskId, int{reply.task->taskId}))
      task->taskState = reply.task->taskState;
  }
  // Both are redrawn, as the answer changes the task's state and also the points that unlock
  // rewards.
  RefreshTask();
  RefreshReward();
  const auto* row = TableCarnivalTaskBlo::GetCarnivalTask(reply.task->taskId);
  ShowReceived(CommonMethod::ParseItemBase(FieldOr(row, &TableCarnivalTask::taskReward, "")));
}

void OpenCarnivalLoginPage::ReceiverRewardInfo(const msg::SCGetCarnivalExpReward& reply) {
  if (!info || !reply.reward) return;
  for (auto& reward : info->rewards) {
    // Replaces the whole entry, not just its state; an id that isn't in the list changes nothing.
    if (reward->id == reply.reward->id) reward = reply.reward;
  }
  RefreshReward();
  const auto* row = tableCarnivalGroupRewardDao.GetById(reply.reward->id);
  ShowReceived(CommonMethod::ParseItemBase(FieldOr(row, &TableCarnivalGroupReward::reward, "")));
}
