/*
 * Turns task goals announced as events into walks of the player, and does at the end what a goal
 * asks. Each handler builds a target for its goal; all but the NPC one pass it to GoForTask, which
 * starts the walk and, on a direct result, looks up the object reached. That guid then leads to a
 * click event for a monster or resource, or to a chest being opened. A go-to-do goal instead plays
 * a posture under a countdown, whose end finishes the task target.
 */
#include "scene/auto_path/TaskTrips.h"

#include "common/Walks.h"
#include "data/common/Countdowns.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskEvent.h"
#include "features/tasks/TaskManager.h"
#include "framework/events/EventManager.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/auto_path/AutoPathTargetResolver.h"
#include "scene/Events.h"
#include "scene/objects/GameInteractiveObjManager.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GamePickManager.h"
#include "startup/Events.h"
#include "startup/loading/CountdownArgs.h"
#include "tables/TableTextBlo.h"

namespace {
// `then` gets the object that the target stands for, if that is one.
void GoForTask(std::shared_ptr<AutoPathTarget> target, Callback<void(int64_t guid)> then = {}) {
  const auto onResult = [then = std::move(then)](const AutoPathResult& result) {
    // Any other kind of result ends here, so nothing is clicked, opened or played for it.
    if (result.type != AutoPathResultType::Direct) return;
    const auto guid = AutoPathTargetResolver::For(result.target->type)->TryResolveGuid(*result.target);
    // A target without an object still counts as reached. The follow-up then gets the invalid
    // guid, so those that look up an object test what they find before using it.
    then(guid.value_or(AutoPathConsts::InvalidGameObjGuid));
  };
  AutoPathHelper::PlayerAutoGotoTarget(std::move(target), onResult, AutoPathRule::TaskDefaultRule);
}

void GotoNpc(const TaskEventArgs_TASK_ACTION_GOTO_NPC& goal) {
  CommonMethod::AutoGoToNpcAndClick(goal.npcId, AutoPathRule::TaskDefaultRule);
}

void GotoSceneArea(const TaskEventArgs_TASK_ACTION_GOTO_SCENEAREA& goal) {
  GoForTask(AutoPathTargets::FromSceneArea(goal.sceneAreaId));
}

void GotoMonster(const TaskEventArgs_TASK_ACTION_GOTO_MONSTER& goal) {
  GoForTask(AutoPathTargets::FromMonster(goal.monsterId, goal.sceneAreaId), [](int64_t guid) {
    Monster* monster = GameMonsterManager::Instance().FindObject(guid);
    if (monster) EventManager::TriggerEvent(CommonEvent::On_ClickMonster, monster);
  });
}

void OpenTaskChest(int64_t guid) {
  if (const InteractiveObj* chest = GameInteractiveObjManager::Instance().FindObject(guid)) chest->Open();
}

void GoCollectResource(const TaskEventArgs_TASK_ACTION_GO_COLLECT_RESOURCE& goal) {
  constexpr int none = AutoPathConsts::InvalidTableId;
  // A chest's id goes in the first place and a resource's in the second, with `none` filling the
  // other.
  if (goal.collectionType == TaskCollectType::CHEST) {
    return GoForTask(AutoPathTargets::FromInteractiveObj(goal.resDetailId, none, goal.sceneAreaId), OpenTaskChest);
  }
  GoForTask(AutoPathTargets::FromResource(none, goal.resDetailId, goal.sceneAreaId), [](int64_t guid) {
    Resource* resource = GamePickManager::Instance().FindObject(guid);
    if (resource) EventManager::TriggerEvent(CommonEvent::On_ClickResource, resource);
  });
}

// Serves both the finished and the broken countdown. It asks for the player anew, as the one who
// took the posture may be gone by then.
void EndTaskAction() {
  if (GameObj* player = GameObjManager::GetHostPlayer()) player->StopState(PostureState_Story);
}

void DoTaskAction(const TaskEventArgs_TASK_ACTION_GO_TO_DO& goal) {
  GameObj* player = GameObjManager::GetHostPlayer();
  // Without a player no countdown starts, so the target stays unfinished.
  if (!player) return;
  const auto posture = std::make_shared<DisplayStateData>();
  posture->animeName = goal.actionName;
  player->AddState(PostureState_Story, posture);
  // Holds copies of the two ids, since it runs long after `goal` has gone. A broken countdown gets
  // EndTaskAction alone: the posture ends, but the target is not finished.
  const auto finish = [taskId = goal.taskId, targetId = goal.targetId] {
    EndTaskAction();
    TaskManager::Instance().FinishTaskTarget(taskId, targetId);
  };
  const CountdownArgs countdown{.type = CountDownExtraType::GoToDo,
                                .timeMillis = goal.timeMillis,
                                .customIconName = std::string(CommonMethod::GetCountdownIconName(goal.actionIconType)),
                                .customContentText = T(goal.actionText),
                                .onFinishCallback = finish,
                                .onBreakCallback = &EndTaskAction};
  EventManager::TriggerEvent(CommonEvent::ON_StartCountdown, countdown);
}

void GoToDo(const TaskEventArgs_TASK_ACTION_GO_TO_DO& goal) {
  // The goal is copied because the walk ends after the event that brought it.
  GoForTask(AutoPathTargets::FromSceneArea(goal.sceneAreaId), [goal] { DoTaskAction(goal); });
}
}

void TaskTrips::OnEnable() {
  // The handlers are free functions and hold no pointer to this component, which lets a trip go on
  // without it.
  On(CommonEvent::ON_TASK_ACTION_GOTO_NPC, &GotoNpc);
  On(CommonEvent::ON_TASK_ACTION_GOTO_SCENEAREA, &GotoSceneArea);
  On(CommonEvent::ON_TASK_ACTION_GOTO_MONSTER, &GotoMonster);
  On(CommonEvent::ON_TASK_ACTION_GO_COLLECT_RESOURCE, &GoCollectResource);
  On(CommonEvent::ON_TASK_ACTION_GO_TO_DO, &GoToDo);
}
