/*
 * Shows weekly and challenge tasks on two tabs, with chests that open at certain amounts of
 * activity points. All of it is drawn from one activity info given at opening. Claims go to the
 * server, and their replies are written into that info before the lists, the tab hints and the red
 * points are worked out again. Presses on a task reach the page as common events carrying the
 * task's id or its jump target.
 */
#include "features/festivals/summer/SummerActivityMissionPage.h"

#include "common/TaskJump.h"
#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "features/festivals/summer/SummerWords.h"
#include "features/passes/Events.h"
#include "features/rewards/ShowReceived.h"
#include "local_servers/state/Summer.h"
#include "queries/SummerActivityBlo.h"
#include "ui/shared_pages/ExplainPage.h"
#include "ui/tabs/TabLooks.h"

static PageClass<SummerActivityMissionPage> summerActivityMissionPageEntry{"SummerActivity/SummerActivityMissionPage"};

SummerActivityMissionPage::Parameter SummerActivityMissionPage::Sample() { return sample::Summer().Info(); }

void SummerActivityMissionPage::DoOpen() {
  QXPage::DoOpen();
  On(&SummerActivityMissionPage::OnSCSummerTaskAward);
  On(&SummerActivityMissionPage::OnSCSummerActiveAward);
  On(CommonEvent::COMMON_TASK_GET_REWARD, &SummerActivityMissionPage::OnTaskGetReward);
  On(CommonEvent::COMMON_TASK_JUMP, &SummerActivityMissionPage::OnTaskJump);
  // An empty info stands in when the page is opened without one, and the next line does the same
  // for the active part, so the other methods can read both without a test.
  activity = Param<Parameter>() ? Param<Parameter>() : msg::SCSummerActivityInfo();
  if (!activity->active) activity->active = msg::SummerActiveInfo();
  tab->InitTab({T("SummerActivity_Weekly"), T("SummerActivity_Challenge")},
               {this, &SummerActivityMissionPage::SwitchTab});
  // Tabs are counted from 1, so this opens the weekly one.
  tab->SwitchTab(1);
  countdownTimeText->CountTo(activity->weeklyResetTime, &SummerTimeLeft);
  RefreshChallengeBigReward();
  Refresh();
}

void SummerActivityMissionPage::SwitchTab(int index) {
  // Panels are counted from 0 and tabs from 1: tab 2 gives 1, the challenge panel.
  TabLooks::ShowOnly({weeklyPanel.Get(), challengePanel.Get()}, index - 1);
}

void SummerActivityMissionPage::Refresh() {
  weeklyTasks = Tasks(Weekly);
  challengeTasks = Tasks(Challenge);
  activeRewards->Show(activity->active->activeValue, ActiveRewards());
  // The chests belong to the weekly tab, so a chest that is ready lights its hint even when no
  // weekly task is.
  tab->SetHint(1, HasClaimableTask(Weekly) || HasClaimableActiveReward());
  tab->SetHint(2, HasClaimableTask(Challenge));
}

void SummerActivityMissionPage::RefreshChallengeBigReward() {
  // Looked up by the id in the login state, whereas the chests go by the id in the activity info.
  const auto* row = SummerActivityBlo::GetTime(Root().login.summerActivityActId);
  const auto prize = First(CommonMethod::ParseItemBase(FieldOr(row, &TableSummerActivityTime::taskShowItem, "")));
  challengeBigRewardIcon.SetActive(bool(prize));
  if (prize) challengeBigRewardIcon->Refresh(*prize, prize->num, false);
}

// The server lights these.
void SummerActivityMissionPage::RefreshRedDots() const {
  using enum msg::RedPointType;
  // One red point covers both the weekly tasks and the chests, so it may go out only when neither
  // has anything left to claim.
  if (!HasClaimableTask(Weekly) && !HasClaimableActiveReward()) ShowRedPoint(SUMMER_ACTIVITY_TASK, false);
  if (!HasClaimableTask(Challenge)) ShowRedPoint(SUMMER_ACTIVITY_ACTIVE, false);
}

// ---- Tasks

std::vector<CommonTaskItemData> SummerActivityMissionPage::Tasks(TaskType type) const {
  std::vector<CommonTaskItemData> tasks;
  for (const auto& task : All(activity->tasks, &msg::SummerTaskItem::taskType, type)) {
    const auto* row = SummerActivityBlo::GetTask(task->taskId);
    // A task without a row has no title, target or reward to show and is left out.
    if (!row) continue;
    tasks.push_back({.taskId = task->taskId,
                     .state = task->status,
                     .progress = task->progress,
                     .target = row->needTimes,
                     .title = std::string(row->taskDesc),
                     .rewards = CommonMethod::ParseItemBase(row->award),
                     .jumpId = row->jumpId});
    // Only weekly tasks show points: an activeValue of 20 reads +20, and 0 shows nothing.
    if (type == Weekly && row->activeValue > 0) tasks.back().points = fmt::format("+{}", row->activeValue);
  }
  // Sorted by readiness first and by task id within the same readiness, so the order does not
  // depend on how the server lists them.
  std::ranges::stable_sort(tasks, {}, [](const auto& task) { return std::pair(ReadyFirst(task.state), task.taskId); });
  return tasks;
}

bool SummerActivityMissionPage::HasClaimableTask(TaskType type) const {
  // Status 1 means done but not yet claimed.
  return Find(activity->tasks, &msg::SummerTaskItem::taskType, type, &msg::SummerTaskItem::status, 1) != nullptr;
}

void SummerActivityMissionPage::OnTaskGetReward(int taskId) {
  // The id comes from an event, so it is checked against this page's own tasks; an unknown id or
  // one with nothing to claim sends no request.
  if (Find(activity->tasks, &msg::SummerTaskItem::taskId, taskId, &msg::SummerTaskItem::status, 1))
    Ask(msg::CSSummerTaskAward{.taskId = taskId});
}

void SummerActivityMissionPage::OnSCSummerTaskAward(const msg::SCSummerTaskAward& reply) {
  // Merges the changed tasks into the list by id; tasks the reply does not name stay as they were,
  // and ids the list lacks are skipped.
  for (const auto& changed : reply.tasks) {
    const auto task = Find(activity->tasks, &msg::SummerTaskItem::taskId, changed->taskId);
    if (!task) continue;
    task->status = changed->status;
    task->progress = changed->progress;
  }
  auto& points = activity->active->activeValue;
  // A negative amount is taken as 0: 40 points and 20 more make 60, while -5 leaves 40.
  points = points + std::max<int>(reply.addActiveValue, 0);
  ShowReceived(reply.awards);
  // Comes after the merge, since the lists, the hints and the chests are all read from the changed
  // info. New points may also have made a chest ready.
  Refresh();
  RefreshRedDots();
}

void SummerActivityMissionPage::OnTaskJump(int jumpId) { GoToTarget(*this, jumpId); }

// ---- Chests

std::vector<PointReward> SummerActivityMissionPage::ActiveRewards() const {
  // Group 0 is used when the activity has no row.
  const int groupId = FieldOr(SummerActivityBlo::GetTime(activity->actId), &TableSummerActivityTime::groupId, 0);
  std::vector<PointReward> tiers;
  for (const auto* row : SummerActivityBlo::GetActiveAwardsByGroup(groupId)) {
    // Taken is tested before reached, because a claimed chest still has its points. With 80 points
    // a chest that needs 60 is ready, or taken if its id is listed, and one that needs 100 is
    // locked.
    const bool isTaken = std::ranges::count(activity->active->gotTiers, row->id) > 0;
    const bool isReached = activity->active->activeValue >= row->needActiveValue;
    tiers.push_back({.id = row->id,
                     .need = row->needActiveValue,
                     .state = isTaken     ? RewardState::Taken
                              : isReached ? RewardState::Ready
                                          : RewardState::Locked,
                     .items = CommonMethod::ParseItemBase(row->award)});
  }
  return tiers;
}

bool SummerActivityMissionPage::HasClaimableActiveReward() const {
  const auto tiers = ActiveRewards();
  // Worked out anew at each call, so it follows the points and the taken chests without a flag to
  // keep in step.
  return Find(tiers, &PointReward::state, RewardState::Ready) != nullptr;
}

void SummerActivityMissionPage::OnClickClaimAll() {
  if (!HasClaimableActiveReward()) return Tip(T("SummerActivity_NoClaimableActive"));
  // The request names no chest: one press claims for all of them, which is why a single ready one
  // is enough to send it.
  Ask(msg::CSSummerActiveAward{});
}

void SummerActivityMissionPage::OnSCSummerActiveAward(const msg::SCSummerActiveAward& reply) {
  // Replaces the list instead of adding to it, so the reply has to name every chest taken so far,
  // or earlier ones would show as ready again.
  activity->active->gotTiers = reply.tierIds;
  ShowReceived(reply.awards);
  Refresh();
  // The weekly red point can go out only now that the claimed chests count as taken.
  RefreshRedDots();
}

void SummerActivityMissionPage::OnClickExplain() {
  OpenPage<ExplainPage>({.explainText = T("SummerActivity_Explain")});
}
