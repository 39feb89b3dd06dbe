#include "features/tasks/DailyActivityManager.h"

#include "features/tasks/Events.h"
#include "features/tasks/TaskData.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "ui/GlobalLazyMessageManager.h"

static const LoginDataEntry<DailyActivityManager> dailyActivityManagerEntry;

void DailyActivityManager::Listen() {
  On(&DailyActivityManager::UpdateList);
  On(&DailyActivityManager::UpdateSpecial);
}

void DailyActivityManager::Keep(const msg::Ref<msg::DailyActivityInfo>& info) {
  if (info) activityInfos[info->moduleIndex != 0 ? info->moduleIndex : info->activityType] = info;
}

void DailyActivityManager::UpdateList(const msg::SCGetDailyActivityList& list) {
  activityInfos.clear();  // what it does not name is open
  for (const auto& info : list.itemList) Keep(info);
  EventManager::TriggerEvent(CommonEvent::ON_DailyActivityInfoUpdate);
}

void DailyActivityManager::UpdateSpecial(const msg::SCGetSpecialDailyActivityInfo& told) {
  Keep(told.info);
  if (told.spInfo) specialInfo = told.spInfo;
  EventManager::TriggerEvent(CommonEvent::ON_DailyActivityInfoUpdate);
}

msg::Ref<msg::DailyActivityInfo> DailyActivityManager::GetDailyActivityInfo(int moduleType) const {
  const auto found = activityInfos.find(moduleType);
  return found == activityInfos.end() ? nullptr : found->second;
}

const char* DailyActivityManager::WhyNoSweep() const {
  using enum msg::TaskState;
  const auto isUnderWay = [](const TaskLocal* task) {
    return task->taskState != TASK_FINISHED && task->taskState != TASK_GIVEUP;
  };
  if (std::ranges::any_of(TaskData::Instance().GetTasksByType(TaskType::LOOPONE), isUnderWay)) {
    return "AlreadyHaveDailyTaskCannotDisPatch";
  }
  const auto tasks = GetDailyActivityInfo(msg::DailyActivityModuleType::DAILY_PERSON_TASK);
  if (!tasks || tasks->leftTimes <= 0) return "TaskCountDepletedCannotDisPatch";
  return specialInfo && specialInfo->leftSweepTimes > 0 ? nullptr : "DisPatchCountDepletedCannotDisPatch";
}

static bool TellWhyNot(const char* reason, bool showNotice) {
  if (reason && showNotice) GlobalLazyMessageManager::Instance().CreateGlobalPopTip(reason);
  return !reason;
}

bool DailyActivityManager::CheckCanDoDailyTaskSweep(bool showNotice) const {
  return TellWhyNot(WhyNoSweep(), showNotice);
}

bool DailyActivityManager::CheckCanDoTeamTaskSweep(bool showNotice) {
  return TellWhyNot(TeamTools::PlayerIsTeamLeader() ? nullptr : "Only_Leader_Cando", showNotice);
}
