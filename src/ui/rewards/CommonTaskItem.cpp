#include "ui/rewards/CommonTaskItem.h"

#include "features/passes/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableTextBlo.h"

static Class<CommonTaskItem> commonTaskItemEntry{"CommonTaskItem"};

void CommonTaskItem::Reload(InfinityScrollView& view, int index) {
  InfinityBaseItem::Reload(view, index);
  if (const auto* tasks = dynamic_cast<TaskInfinityScrollView*>(&view)) RefreshUI(tasks->Data().at(index));
}

void CommonTaskItem::RefreshUI(const CommonTaskItemData& data) {
  taskId = data.taskId;
  jumpId = data.jumpId;
  if (descText) descText->SetText(data.desc);
  if (titleText) titleText->SetText(data.title);
  titleText.SetActive(!data.title.empty());
  if (progressText) progressText->SetText(fmt::format("{}/{}", data.progress, data.target));
  if (progressSlider) {
    progressSlider->SetValue(data.target > 0 ? static_cast<float>(data.progress) / static_cast<float>(data.target) : 0);
  }
  if (points) points->SetText(data.points);
  points.SetActive(!data.points.empty());
  if (picture) picture->SetTexture(std::string(data.picture));
  picture.SetActive(!data.picture.empty());
  if (rewardRoot) rewardRoot->SetMain(data.rewards);
  const RewardState state = StepRewards(data.state);
  const bool leadsThere = state == RewardState::Locked && jumpId > 0;
  marks = state;
  marks.SetActive(!leadsThere);
  jumpObj.SetActive(leadsThere);
  jumpObj->SetInteractable(!data.isClosed);
  jumpObj = T(data.isClosed ? "notopenyield" : "text_task_goto");
}

void CommonTaskItem::OnClickReceive() {
  if (taskId != 0) EventManager::TriggerEvent(CommonEvent::COMMON_TASK_GET_REWARD, taskId);
}

void CommonTaskItem::OnClickJump() {
  if (jumpId != 0) EventManager::TriggerEvent(CommonEvent::COMMON_TASK_JUMP, jumpId);
}
