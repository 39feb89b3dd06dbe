#pragma once
#include "base/Find.h"
#include "base/Log.h"
#include "base/OrderedMap.h"
#include "data/LoginData.h"
#include "protocol/Enumerations.h"
#include "protocol/Ref.h"

namespace msg {
struct SCTaskChapterInfo;
}

using msg::TargetState;
using msg::TaskState;

struct TaskTargetLocal {
  int targetId = 0;
  TargetState targetState = TargetState::TARGET_DOING;
  int targetType = 0;  // a TargetType
  int npcId = 0;       // of those that happen at an NPC
};

struct TaskLocal {
  int taskId = 0;
  TaskState taskState = TaskState::TASK_CANSEE;
  std::vector<TaskTargetLocal> targets;
  int taskType = 0;
  bool hasTimeLimitedTaskTarget = false;
  int64_t taskAcceptTime = 0;
};

// The player's tasks.
class TaskData : public LoginData {
 public:
  static TaskData& Instance() { return Data<TaskData>(); }
  void Reset() override {
    tasks.Clear();
    chapterInfo = nullptr;
    ResetDailyRecommendationInfoList();
  }
  void ResetDailyRecommendationInfoList() { NOT_BUILT("daily recommendations"); }

  TaskLocal* GetTask(int taskId) { return tasks.Find(taskId); }
  TaskTargetLocal* GetTaskTarget(int taskId, int targetId) {
    TaskLocal* task = GetTask(taskId);
    return task ? Find(task->targets, &TaskTargetLocal::targetId, targetId) : nullptr;
  }

  // The first that passes, or none.
  template <class Predicate>
  TaskLocal* FindTask(Predicate&& predicate) {
    for (auto& [id, task] : tasks) {
      if (predicate(task)) return &task;
    }
    return nullptr;
  }
  template <class Predicate>
  TaskTargetLocal* FindTarget(Predicate&& predicate) {
    for (auto& [id, task] : tasks) {
      for (auto& target : task.targets) {
        if (predicate(target)) return &target;
      }
    }
    return nullptr;
  }

  OrderedMap<int, TaskLocal> tasks;
  msg::Ref<msg::SCTaskChapterInfo> chapterInfo;  // of the main story
};
