#pragma once
#include "base/Any.h"
#include "features/tasks/records/TaskTargetLocal.h"
#include "framework/events/EventManager.h"
#include "protocol/Ref.h"

using msg::TaskState;

namespace msg {
struct ItemBase;
}

// What the tasks' events carry. Whatever changed has changed already:
//   On(CommonEvent::ON_TASK_STATE_CHANGED, &TownPage::OnTaskStateChanged);
// ON_TASK_TASKLIST_UPDATE, ON_TASK_TASKLIST_UPDATE_DONE and ON_TASK_CHAPTERINFO_UPDATE carry nothing.
struct TaskEventArgs_TASK_STATE_CHANGED {
  int taskId = 0;
  TaskState taskState = TaskState::TASK_CANSEE;
};
struct TaskEventArgs_TARGET_STATE_CHANGED {
  int taskId = 0, targetId = 0;
  TargetState targetState = TargetState::TARGET_DOING;
};
struct TaskEventArgs_TARGET_PROGRESS_CHANGED {
  int taskId = 0, targetId = 0, progress = 0;
};
struct TaskEventArgs_TASK_REWARD_GET {
  std::vector<msg::Ref<msg::ItemBase>> rewardList{};
};

// What the player is to do next for a task. `targetId` is -1 where it is about the task as a whole.
struct TaskEventArgs_TASK_ACTION_GOTO_NPC {
  int taskId = 0, targetId = 0, npcId = 0;
};
struct TaskEventArgs_TASK_ACTION_GOTO_SCENEAREA {
  int taskId = 0, targetId = 0, sceneAreaId = 0;
};
struct TaskEventArgs_TASK_ACTION_OPEN_PAGE {
  int taskId = 0, targetId = 0;
  std::string pageName{};
  Any args{};
};
struct TaskEventArgs_TASK_ACTION_PLAY_PLOT_SEQUENCE {
  int taskId = 0, targetId = 0, plotSeqId = 0;
};
struct TaskEventArgs_TASK_ACTION_TALKTO_NPC {
  int taskId = 0, targetId = 0, npcId = 0;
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
struct TaskEventArgs_TASK_ACTION_DO_GUIDE {
  int taskId = 0, targetId = 0;
};

struct TaskEventArgs_TASK_REPORT_PLAYER_ENTERED_SCENEAREA {
  int sceneAreaId = 0;
};
struct TaskEventArgs_TASK_REPORT_PLAYER_LEFT_SCENEAREA {
  int sceneAreaId = 0;
};

namespace TaskEvent {
// A listener that fails is logged, and the tasks go on:
//   TaskEvent::Send(CommonEvent::ON_TASK_ACTION_GOTO_NPC, {taskId, targetId, npcId});
template <class... Args>
void Send(GameEvent<Args...> event, const std::type_identity_t<Args>&... args) {
  Guarded("a listener of the tasks", [&] { EventManager::TriggerEvent(event, args...); });
}
}
