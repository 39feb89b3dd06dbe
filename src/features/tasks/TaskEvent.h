#pragma once
#include "protocol/Enumerations.h"

using msg::TaskState;

// What CommonEvent::ON_TASK_STATE_CHANGED carries.
struct TaskEventArgs_TASK_STATE_CHANGED {
  int taskId = 0;
  TaskState taskState = TaskState::TASK_CANSEE;
};

enum class TaskCollectType { RESOURCE = 1, CHEST };

// What the events carry that send the player somewhere for a goal of a task.
struct TaskEventArgs_TASK_ACTION_GOTO_NPC {
  int taskId = 0, targetId = 0, npcId = 0;
};
struct TaskEventArgs_TASK_ACTION_GOTO_SCENEAREA {
  int taskId = 0, targetId = 0, sceneAreaId = 0;
};
struct TaskEventArgs_TASK_ACTION_GOTO_MONSTER {
  int taskId = 0, targetId = 0, monsterId = 0, sceneAreaId = 0;
};
struct TaskEventArgs_TASK_ACTION_GO_COLLECT_RESOURCE {
  int taskId = 0, targetId = 0, sceneAreaId = 0, resDetailId = 0;
  TaskCollectType collectionType = TaskCollectType::RESOURCE;
};
struct TaskEventArgs_TASK_ACTION_GO_TO_DO {
  int taskId = 0, targetId = 0, sceneAreaId = 0, timeMillis = 0;
  std::string actionName{}, actionText{};
  int actionIconType = 0;
};
