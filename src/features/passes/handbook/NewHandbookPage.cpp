/*
 * Runs the handbook's page: it asks the server for the book, hands it to the stage panel and fills
 * the daily list. A claim waits for the server's consent, marks the local Handbook and redraws
 * from it. The whole book is fetched again only when the player has moved past the highest stage
 * the server had reported.
 */
#include "features/passes/handbook/NewHandbookPage.h"

#include "base/Find.h"
#include "common/TaskJump.h"
#include "data/red_points/RedPointTips.h"
#include "features/passes/Events.h"
#include "features/rewards/ShowReceived.h"
#include "queries/HandbookBlo.h"
#include "ui/tabs/TabLooks.h"

static PageClass<NewHandbookPage> newHandbookPageEntry{"NewHandbook/NewHandbookPage"};

void NewHandbookPage::DoOpen() {
  QXPage::DoOpen();
  On(&NewHandbookPage::OnEntered);
  On(CommonEvent::COMMON_TASK_GET_REWARD, &NewHandbookPage::OnClaim);
  On(CommonEvent::COMMON_TASK_JUMP, &NewHandbookPage::OnClickTaskJump);
  stagePanel->onTakeReward = {this, &NewHandbookPage::OnClickGetStageReward};
  tab->InitTab({T("Handbook_Stages"), T("Handbook_Daily")}, {this, &NewHandbookPage::SwitchTab});
  tab->SwitchTab(Stages);
  stagePanel->Open(handbook);
  // A flag left over from an earlier opening would keep the panel at its old stage when the answer
  // comes.
  stageRefreshFlag = false;
  Ask(msg::CSEnterNauticalManual{});
}

void NewHandbookPage::SwitchTab(int index) {
  curTabIndex = index;
  TabLooks::ShowOnly({stageContent.Get(), dailyPanel.Get()}, index - Stages);
}

void NewHandbookPage::OnEntered(const msg::SCEnterNauticalManual& reply) {
  handbook.Enter(reply);
  // Read and cleared in one step, so the flag serves a single answer. Refresh keeps the stage in
  // view; Open jumps to the one the player is in.
  if (std::exchange(stageRefreshFlag, false)) {
    stagePanel->Refresh();
  } else {
    stagePanel->Open(handbook);
  }
  dailyTasks = handbook.DailyTasks();
}

// What was taken.

void NewHandbookPage::OnClaim(int taskId) {
  // Both lists raise the same event with nothing but an id, so the tab in front decides which
  // request is sent.
  Run(curTabIndex == Daily ? ClaimDailyTask(taskId) : ClaimStageTask(taskId));
}

// Returns a copy, because callers pass lists that are gone after the call.
static CommonTaskItemData Claimed(const std::vector<CommonTaskItemData>& tasks, int taskId) {
  const auto* task = Find(tasks, &CommonTaskItemData::taskId, taskId);
  return task ? *task : CommonTaskItemData();
}

Routine NewHandbookPage::ClaimStageTask(int taskId) {
  // Read before the wait, since the player may turn to another stage meanwhile.
  const int stage = stagePanel->CurStageIndex();
  if (!co_await Ask(msg::CSGetNauticalManualStageTaskReward{.taskId = taskId})) co_return;
  ShowReceived(Claimed(handbook.StageTasks(stage), taskId).rewards);
  handbook.NoteTaskTaken(taskId);
  stagePanel->Refresh();
  CheckRedPoint();
  // With stage 2 the highest reached and all its tasks taken, LastStageInView gives 3, and 3 > 2
  // asks for the book again.
  if (!handbook.WaitsForNextStage()) co_return;
  stageRefreshFlag = true;
  Ask(msg::CSEnterNauticalManual{});
}

Routine NewHandbookPage::ClaimDailyTask(int taskId) {
  if (!co_await Ask(msg::CSGetNauticalManualDailyTaskReward{.taskId = taskId})) co_return;
  const auto task = Claimed(handbook.DailyTasks(), taskId);
  ShowReceived(task.rewards);
  // DailyTasks has moved experience out of the rewards, so it is told on its own.
  if (task.extraValue > 0) Tip(task.points);
  handbook.NoteTaskTaken(taskId);
  dailyTasks = handbook.DailyTasks();
  CheckRedPoint();
}

Routine NewHandbookPage::ClaimStageReward(int stage) {
  if (!co_await Ask(msg::CSGetNauticalManualStageReward{.stage = stage})) co_return;
  // Marked before the redraw, or the panel would still offer the reward.
  handbook.NoteStageRewardTaken(stage);
  stagePanel->Refresh();
  if (const auto* row = HandbookBlo::GetStageConf(stage)) ShowReceived(CommonMethod::ParseItemBase(row->stageReward));
  CheckRedPoint();
}

void NewHandbookPage::CheckRedPoint() const {
  ShowRedPoint(msg::RedPointType::NauticalManual, handbook.IsAnythingReady());
}
void NewHandbookPage::OnClickTaskJump(int jumpId) { JumpToTask(*this, jumpId); }
