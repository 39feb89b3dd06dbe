#include "features/welfare/carnival/NewOpenServiceCarnival.h"

#include "data/common/Times.h"
#include "data/red_points/RedPointTips.h"
#include "features/passes/Events.h"
#include "features/welfare/ActivityDataNet.h"
#include "features/welfare/NewActivityEnjinPage.h"
#include "features/welfare/TableCarnivalGroupRewardBlo.h"
#include "framework/switches/ModuleEnterUtility.h"
#include "queries/TableCarnivalTaskBlo.h"
#include "ui/Events.h"

static Class<NewOpenServiceCarnival> newOpenServiceCarnivalEntry{"NewOpenServiceCarnival"};

static constexpr RewardCodes ExpRewards{.ready = 0, .taken = 1};

void NewOpenServiceCarnival::InitParm(int day, int taskPlace) {
  curDay = std::clamp(day, 0, daySum - 1);
  taskContentY = taskPlace;
}

void NewOpenServiceCarnival::Register() {
  On(&NewOpenServiceCarnival::RefreshData);
  On(&NewOpenServiceCarnival::RefreshSignIN);
  On(&NewOpenServiceCarnival::RefreshExpItem);
  On(CommonEvent::ACTIVITY_SERVECARNIVAL_TABITEM, &NewOpenServiceCarnival::ChooseDay);
  On(CommonEvent::COMMON_TASK_GET_REWARD, &ActivityDataNet::sendCSGetCarnivalTaskReward);
  On(CommonEvent::COMMON_TASK_JUMP, &NewOpenServiceCarnival::GoTo);
}

void NewOpenServiceCarnival::CloseTab() {
  if (IsShow()) SaveParm();
  ActivitySubContent::CloseTab();
}

// In time: what a page is to come back with is noted before it closes.
void NewOpenServiceCarnival::SaveParm() {
  auto* centre = PageManager::Instance().GetPage<NewActivityEnjinPage>();
  if (centre) centre->RefreshSecondPagePara(curDay, ToInt<int>(content->Content().Anchored().y));
}

void NewOpenServiceCarnival::RefreshData(const msg::SCEnterCarnival& carnival) {
  SetTime(carnival.startTime, carnival.endTime, 0);
  curCarnivalExp = carnival.carnivalExp;
  groups.clear();
  for (const auto& group : carnival.taskGroups) groups.push_back(group->tsaks);
  rewards.clear();
  for (const auto& reward : carnival.rewards) rewards.push_back(*reward);

  const auto* row = rewards.empty() ? nullptr : TableCarnivalGroupRewardBlo::GetCarnivalExpReward(rewards[0].id);
  if (bgImage && row && row->groupId == 1) bgImage->SetTexture("img_huodong_tu40");
  if (bgImage && row && row->groupId == 2) bgImage->SetTexture("img_huodong_tu41");
  ShowDays();
  ShowTasks();
  ShowExpRewards();
  if (const int place = std::exchange(taskContentY, 0)) Run(ReturnToPlace(static_cast<float>(place)));
}

// The list has to be laid out before it can be scrolled.
Routine NewOpenServiceCarnival::ReturnToPlace(float taskPlace) {
  co_await NextFrame();
  content->Content().SetAnchored({0, taskPlace});
}

void NewOpenServiceCarnival::ShowDays() {
  tabBtnItem.Show(std::views::iota(0, daySum), [this](TabBtnItem& tab, int day) {
    tab.curCarnivalTasks.reset();
    tab.Init(day, T("QXCarnivalLable", CommonMethod::NumberToChinese(day + 1), day + 1));
    if (day < std::ssize(groups)) tab.SetData(groups[day]);
    if (day == curDay && day < std::ssize(groups)) tab.SetState(TabBtnItem::Selected);
  });
}

void NewOpenServiceCarnival::ChooseDay(const TabBtnItem::Tasks&, int day) {
  curDay = day;
  ShowDays();
  ShowTasks();
  content->SetPosition(Axis::Vertical, 1);
  SaveParm();
}

void NewOpenServiceCarnival::ShowTasks() {
  TabBtnItem::Tasks none;
  TabBtnItem::Tasks& tasks = curDay < std::ssize(groups) ? groups[curDay] : none;
  std::ranges::stable_sort(tasks, {}, [](const auto& task) { return ReadyFirst(task->taskState); });
  demoItem.Show(tasks, [](NewOpenServiceCarnivalTaskItem& row, const auto& task) { row.SetData(*task); });
}

// A task that was just taken stays where it is until the list is shown again.
void NewOpenServiceCarnival::RefreshSignIN(const msg::SCGetCarnivalTaskReward& reply) {
  if (!reply.task) return;
  for (auto& group : groups) {
    const auto found = std::ranges::find(group, reply.task->taskId, [](const auto& task) { return task->taskId; });
    if (found != group.end()) *found = reply.task;
  }
  for (const auto& row : demoItem.Shown()) {
    if (row->TaskId() == reply.task->taskId) row->SetData(*reply.task);
  }
  curCarnivalExp = reply.carnivalExp;
  ShowDays();
  ShowExpRewards();
}

PointReward NewOpenServiceCarnival::RewardOf(const msg::CarnivalExpReward& reward) const {
  const auto* row = TableCarnivalGroupRewardBlo::GetCarnivalExpReward(reward.id);
  if (!row) return {.id = reward.id, .state = ExpRewards(reward.state)};
  const bool isReached = curCarnivalExp >= row->carnivalExp;
  return {.id = reward.id,
          .need = row->carnivalExp,
          .state = ExpRewards(reward.state) == RewardState::Taken ? RewardState::Taken
                   : isReached                                    ? RewardState::Ready
                                                                  : RewardState::Locked,
          .items = CommonMethod::ParseItemBase(row->reward),
          .icon = CommonMethod::ParseItemBaseOne(row->icon)};
}

void NewOpenServiceCarnival::ShowExpRewards() {
  std::vector<PointReward> steps;
  highCarnivalExpItem.SetActive(false);
  for (const auto& reward : rewards) {
    steps.push_back(RewardOf(reward));
    const auto* row = TableCarnivalGroupRewardBlo::GetCarnivalExpReward(reward.id);
    if (!row || row->isHighReward != 1) continue;
    highCarnivalExpItem.SetActive(true);
    PointReward shown = steps.back();
    if (shown.state == RewardState::Ready) shown.state = RewardState::Locked;  // it is taken from the bar
    highCarnivalExpItem->Show(shown);
    highCarnivalExpItem->onPress = [shown] { shown.Look(); };
  }
  expContent->Show(curCarnivalExp, steps);
  RefershMainRedPoint();
}

void NewOpenServiceCarnival::ClaimExpReward(int id) { ActivityDataNet::sendCSGetCarnivalExpReward(id); }

void NewOpenServiceCarnival::RefreshExpItem(const msg::SCGetCarnivalExpReward& reply) {
  if (!reply.reward) return;
  if (auto* reward = Find(rewards, &msg::CarnivalExpReward::id, int{reply.reward->id})) reward->state = 1;
  ShowExpRewards();
}

void NewOpenServiceCarnival::RefershMainRedPoint() {
  const bool hasTask = std::ranges::any_of(groups, [](const auto& tasks) {
    return std::ranges::any_of(tasks,
                               [](const auto& task) { return StepRewards(task->taskState) == RewardState::Ready; });
  });
  const bool hasExpReward =
      std::ranges::any_of(rewards, [this](const auto& reward) { return RewardOf(reward).state == RewardState::Ready; });
  ShowRedPoint(msg::RedPointType::QX_ACTIVITY_CARNIVAL, hasTask || hasExpReward);
  ShowRedPoint(msg::RedPointType::QX_ACTIVITY_CARNIVAL_TASK, hasTask);
}

// Some tasks are done in the world behind the pages.
void NewOpenServiceCarnival::GoTo(int taskType) {
  static constexpr int outside[] = {26, 27, 32, 48};
  const auto* target = TableCarnivalTaskBlo::GetCarnivalTaskModuleTarget(taskType);
  if (!target) return;
  SaveParm();
  const int moduleTargetId = target->moduleTargetId;
  if (moduleTargetId < 0 || std::ranges::count(outside, taskType) > 0) ClosePage("NewActivityEnjinPage");
  if (moduleTargetId >= 0) ModuleEnterUtility::EnterModule(moduleTargetId);
}
