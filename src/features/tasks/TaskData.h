#pragma once
#include <map>

#include "base/Find.h"
#include "data/LoginData.h"
#include "features/tasks/records/TaskLocal.h"

namespace msg {
struct DailyRecommendationInfo;
struct SCTaskChapterInfo;
}

// The player's tasks, in the order in which they came. Only the TaskManager changes them:
//   for (TaskLocal* task : TaskData::Instance().GetTasksByType(TaskType::MAIN_LINE)) ...
class TaskData : public LoginData {
 public:
  using Tasks = std::vector<TaskLocal*>;
  using Targets = std::vector<TaskTargetLocal*>;

  static TaskData& Instance() { return Data<TaskData>(); }
  void Reset() override;
  void ForgetTasks();  // until they are told anew

  // None for one that the player does not have.
  TaskLocal* GetTask(int taskId) const;
  TaskTargetLocal* GetTaskTarget(int taskId, int targetId) const;

  // Prepared lists, see TaskIndex.h.
  const Tasks& GetTasks(int taskIndex, int value = TaskIndex::INDEX_NONE) const;
  const Targets& GetTaskTargets(int targetIndex, int value = TaskIndex::INDEX_NONE) const;
  const Tasks& GetAllTasks() const { return GetTasks(TaskIndex::INDEX_TASK); }
  const Tasks& GetTasksByType(TaskType type) const { return GetTasks(TaskIndex::INDEX_TASK_TYPE, type); }
  const Tasks& GetTasksByState(TaskState state) const { return GetTasks(TaskIndex::INDEX_TASK_STATE, state); }
  const Targets& GetAllTaskTargets() const { return GetTaskTargets(TaskIndex::INDEX_TARGET); }
  const Targets& GetTaskTargetsByType(TargetType type) const {
    return GetTaskTargets(TaskIndex::INDEX_TARGET_TYPE, type);
  }
  int GetTaskObjectCount(int index, int value = TaskIndex::INDEX_NONE) const;  // tasks and goals

  // The first that passes, or none.
  template <class Predicate>
  TaskLocal* FindTask(Predicate&& predicate) const {
    return Find(GetAllTasks(), predicate);
  }
  template <class Predicate>
  TaskTargetLocal* FindTarget(Predicate&& predicate) const {
    return Find(GetAllTaskTargets(), predicate);
  }

  void UpdateTaskList(const std::vector<msg::Ref<msg::TaskInfo>>& taskInfos);  // what it does not name stays

  // For whoever still needs them when a later list has dropped them.
  std::shared_ptr<TaskLocal> Keep(int taskId) const { return tasks.GetOr(taskId, nullptr); }
  std::vector<std::shared_ptr<TaskLocal>> KeepAll() const;

  msg::Ref<msg::SCTaskChapterInfo> chapterInfo;  // of the main story
  void UpdateTaskChapterInfo(const msg::SCTaskChapterInfo& info);

  std::vector<msg::Ref<msg::DailyRecommendationInfo>> DailyRecommendationList;
  void UpdateDailyRecommandationInfoList(const std::vector<msg::Ref<msg::DailyRecommendationInfo>>& infos,
                                         bool incremental);

 private:
  struct Bucket {
    Tasks tasks;
    Targets targets;
  };
  OrderedMap<int, std::shared_ptr<TaskLocal>> tasks;
  std::map<std::pair<int, int>, Bucket> buckets;

  const Bucket& BucketOf(int index, int value) const;
  void RebuildIndexes();
};
