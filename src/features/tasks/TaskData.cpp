#include "features/tasks/TaskData.h"

#include "features/tasks/Events.h"
#include "framework/events/EventManager.h"
#include "protocol/task.h"

static const LoginDataEntry<TaskData> taskDataEntry;

void TaskData::Reset() {
  ForgetTasks();
  DailyRecommendationList.clear();
}

void TaskData::ForgetTasks() {
  buckets.clear();
  tasks.Clear();
  chapterInfo = nullptr;
}

TaskLocal* TaskData::GetTask(int taskId) const {
  const auto* task = tasks.Find(taskId);
  return task ? task->get() : nullptr;
}

TaskTargetLocal* TaskData::GetTaskTarget(int taskId, int targetId) const {
  const TaskLocal* task = GetTask(taskId);
  return task ? task->GetTaskTargetById(targetId) : nullptr;
}

const TaskData::Bucket& TaskData::BucketOf(int index, int value) const {
  static const Bucket empty;
  const auto found = buckets.find({index, value});
  return found == buckets.end() ? empty : found->second;
}

const TaskData::Tasks& TaskData::GetTasks(int taskIndex, int value) const { return BucketOf(taskIndex, value).tasks; }
const TaskData::Targets& TaskData::GetTaskTargets(int targetIndex, int value) const {
  return BucketOf(targetIndex, value).targets;
}
int TaskData::GetTaskObjectCount(int index, int value) const {
  const Bucket& bucket = BucketOf(index, value);
  return static_cast<int>(bucket.tasks.size() + bucket.targets.size());
}

std::vector<std::shared_ptr<TaskLocal>> TaskData::KeepAll() const {
  std::vector<std::shared_ptr<TaskLocal>> all;
  for (const auto& [id, task] : tasks) all.push_back(task);
  return all;
}

void TaskData::UpdateTaskList(const std::vector<msg::Ref<msg::TaskInfo>>& taskInfos) {
  buckets.clear();
  for (size_t i = tasks.Size(); i-- > 0;) {
    TaskLocal& task = *tasks.At(i).second;
    task.PrepareForDataUpdate();
    if (task.shouldRemove) tasks.RemoveAt(i);
  }
  for (const auto& info : taskInfos) {
    if (!info) continue;
    if (text::NameOf(TaskType(info->type)).empty() && !GetTask(info->taskId)) {
      Log::Warning("task {} is of the unknown type {}", info->taskId, info->type);
      continue;
    }
    auto& task = tasks[info->taskId];
    if (!task) task = std::make_shared<TaskLocal>();
    task->SetData(info);
  }
  RebuildIndexes();
}

// An object names a key twice where two of its NPCs are the same.
template <class T>
static void AddOnce(std::vector<T*>& list, T& object) {
  if (list.empty() || list.back() != &object) list.push_back(&object);
}

void TaskData::RebuildIndexes() {
  for (const auto& [id, task] : tasks) {
    for (const auto& key : task->GetIndexes()) AddOnce(buckets[key].tasks, *task);
    for (const auto& [targetId, target] : task->taskTargets) {
      for (const auto& key : target->GetIndexes()) AddOnce(buckets[key].targets, *target);
    }
  }
}

void TaskData::UpdateTaskChapterInfo(const msg::SCTaskChapterInfo& info) {
  chapterInfo = info;
  EventManager::TriggerEvent(CommonEvent::ON_TASK_CHAPTERINFO_UPDATE);
}

void TaskData::UpdateDailyRecommandationInfoList(const std::vector<msg::Ref<msg::DailyRecommendationInfo>>& infos,
                                                 bool incremental) {
  auto& list = DailyRecommendationList;
  if (!incremental) list.clear();
  for (const auto& info : infos) {
    const auto known = std::ranges::find(list, info->type, [](const auto& entry) { return int{entry->type}; });
    if (known != list.end()) list.erase(known);
  }
  list.insert(list.end(), infos.begin(), infos.end());
  EventManager::TriggerEvent(CommonEvent::ON_DAILY_RECOMMEND_INFO_UPDATE);
}
