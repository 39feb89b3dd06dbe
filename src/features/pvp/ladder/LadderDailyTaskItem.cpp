#include "features/pvp/ladder/LadderDailyTaskItem.h"

#include "features/pvp/ladder/TableIntegralTaskBlo.h"
#include "network/Talk.h"
#include "protocol/integral_arena.h"

static Class<LadderDailyTaskItem> ladderDailyTaskItemEntry{"LadderDailyTaskItem"};

void LadderDailyTaskItem::SetItem(int newState, int task, int64_t progress, bool isNeedAnimation, float delay) {
  taskId = task;
  UpdateTaskDesc(task);
  UpdateTaskReward(task);
  RefreshItem(newState, task, progress);
  if (isNeedAnimation) {
    DoUITween(delay);
  } else {
    tweenPosition->StopAt(Vec3::zero);
  }
}

void LadderDailyTaskItem::RefreshItem(int newState, int task, int64_t progress) {
  state = LadderDailyTaskState{newState};
  UpdateUITaskProgress(task, progress);
  UpdateUIBtnState();
}

void LadderDailyTaskItem::UpdateTaskDesc(int task) {
  taskName = std::string(TableIntegralTaskBlo::GetTaskNameById(task));
  taskDescription = std::string(TableIntegralTaskBlo::GetTaskDescById(task));
}

void LadderDailyTaskItem::UpdateTaskReward(int task) {
  const auto rewards = TableIntegralTaskBlo::GetTaskRewardById(task);
  rewardIcon.SetActive(!rewards.empty());
  if (!rewards.empty()) rewardIcon = *rewards.front();
  textureKit = TableIntegralTaskBlo::GetTaskIconById(task);
}

void LadderDailyTaskItem::UpdateUITaskProgress(int task, int64_t progress) {
  const int64_t target = TableIntegralTaskBlo::GetTaskTargetById(task);
  taskProgress = fmt::format("（{}/{}）", std::min(progress, target), target);
}

void LadderDailyTaskItem::UpdateUIBtnState() {
  cantReceive.SetActive(state == LadderDailyTaskState::notFinished);
  receiveBtn.SetActive(CanReceive());
  received.SetActive(state == LadderDailyTaskState::received);
}

void LadderDailyTaskItem::DoUITween(float delayTime) {
  tweenPosition->delay = delayTime;
  tweenPosition->ResetToBeginning();
  tweenPosition->PlayForward();
}

void LadderDailyTaskItem::OnClickReceiveBtn() { Ask(msg::CSGetIntegralTaskReward{.taskId = taskId}); }
