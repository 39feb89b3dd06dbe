#include "features/tasks/TaskLogic.h"

#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "common/Events.h"
#include "common/Walks.h"
#include "data/Events.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "features/tasks/DispatchPageParams.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskActionManager.h"
#include "features/tasks/TaskAutomationManager.h"
#include "features/tasks/TaskChecksManager.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskEvent.h"
#include "features/tasks/TaskManager.h"
#include "features/tasks/TaskPageParam.h"
#include "features/tasks/TaskQueueActions.h"
#include "features/tasks/TaskStrategyManager.h"
#include "features/tasks/TaskTownRunMapManager.h"
#include "features/team/Events.h"
#include "features/team/TeamData.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/task.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/Events.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "startup/Events.h"
#include "story/dialogs/DialogHelper.h"
#include "tables/TableTextBlo.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<TaskLogic> taskLogicEntry;

namespace {
// Steps the tasks from the first login on.
struct TaskFrames : Singleton_Enjin<TaskFrames> {
  void OnFrame() override {
    TaskAutomationManager::Instance().Update();
    TaskChecksManager::Instance().Update();
  }
  void OnLateFrame() override { TaskActionManager::Instance().Step(); }
};
}

static bool IsDailyTaskSingle() { return SwitchManager::Instance().GetSwitchStates("DailyTaskSingle"); }

void TaskLogic::Listen() {
  TaskFrames::Instance();
  On(CommonEvent::ON_TASK_TASKLIST_UPDATE, &TaskLogic::HandleTaskListUpdate);
  On(CommonEvent::ON_TASK_STATE_CHANGED, &TaskLogic::HandleTaskStateChanged);
  On(CommonEvent::ON_TARGET_STATE_CHANGED, &TaskLogic::HandleTargetStateChanged);
  On(CommonEvent::ON_TASK_REWARD_GET,
     [](const TaskEventArgs_TASK_REWARD_GET& args) { ShowTaskRewardList(args.rewardList); });
  HearActions();
  On(CommonEvent::ON_TEAM_LEADER_CHANGE, &TaskLogic::HandleTeamLeaderChange);
  On(CommonEvent::On_SceneEntered, &TaskLogic::HandleOnSceneEntered);
  On(CommonEvent::ON_STOP_TASK_AUTOMATION, &TaskLogic::HandleStopTaskAutomation);
  for (const auto event : {CommonEvent::On_SceneDestroy, CommonEvent::On_BeginBattle})
    On(event, [] { TaskAutomationManager::Instance().PauseTaskAutoCompletion(); });
  HearServer();
}

// The player's object sets out for the same events.
void TaskLogic::HearActions() {
  const auto focus = [this](const auto& args) { SetFocusingTaskId(args.taskId, args.targetId); };
  On(CommonEvent::ON_TASK_ACTION_GOTO_NPC, [=](const TaskEventArgs_TASK_ACTION_GOTO_NPC& args) { focus(args); });
  On(CommonEvent::ON_TASK_ACTION_GOTO_SCENEAREA,
     [=](const TaskEventArgs_TASK_ACTION_GOTO_SCENEAREA& args) { focus(args); });
  On(CommonEvent::ON_TASK_ACTION_GOTO_MONSTER,
     [=](const TaskEventArgs_TASK_ACTION_GOTO_MONSTER& args) { focus(args); });
  On(CommonEvent::ON_TASK_ACTION_GO_COLLECT_RESOURCE,
     [=](const TaskEventArgs_TASK_ACTION_GO_COLLECT_RESOURCE& args) { focus(args); });
  On(CommonEvent::ON_TASK_ACTION_GO_TO_DO, [=](const TaskEventArgs_TASK_ACTION_GO_TO_DO& args) { focus(args); });

  On(CommonEvent::ON_TASK_ACTION_TALKTO_NPC, [=](const TaskEventArgs_TASK_ACTION_TALKTO_NPC& args) {
    focus(args);
    constexpr int usualDialog = 0;
    DialogHelper::OpenNpcDialog(args.npcId, usualDialog);
  });
  On(CommonEvent::ON_TASK_ACTION_DO_GUIDE, [=](const TaskEventArgs_TASK_ACTION_DO_GUIDE& args) {
    AutoPathManager::Instance().ClearPlayerAutoPathTarget();
    GamePlayerManager::Instance().PlayerStopMovement();
    focus(args);
  });
  On(CommonEvent::ON_TASK_ACTION_OPEN_PAGE, [](const TaskEventArgs_TASK_ACTION_OPEN_PAGE& args) {
    PageManager::Instance().CloseNormalUIs();
    OpenPage(args.pageName, args.args);
  });
  On(CommonEvent::ON_TASK_ACTION_PLAY_PLOT_SEQUENCE, &TaskLogic::HandlePlayPlotSequence);
}

void TaskLogic::HearServer() {
  On([](const msg::SCGetDailyRecommendation& told) {
    TaskData::Instance().UpdateDailyRecommandationInfoList(told.infos, false);
  });
  On([](const msg::SCUpdateDailyRecommendation& told) {
    TaskData::Instance().UpdateDailyRecommandationInfoList(told.infos, true);
  });
  On([](const msg::SCTaskEnterFight&) {
    constexpr float seconds = 3;
    EventManager::TriggerEvent(CommonEvent::ShowLoading, "", false, seconds);
  });
  On([this](const msg::SCPushDailyTaskRewardNotice& notice) {
    if (BattleViewManager::enabled()) {
      UnhandledDailyTaskRewardNoticeMsg = notice;
    } else {
      CoroutineManager::Instance().Run(ShowRewardNotice(notice));
    }
  });
  On([](const msg::SCTaskTeamHintTeleport& told) {
    if (told.isTransferScene) NetSceneReference::SendScenePreEnter();
  });
  On([this](const msg::SCTaskTeamHintFightReadyStatus&) { TakeUpTeamTask(); });
  On([](const msg::SCTeamTaskSweep&) {
    FightPowerEffectManager::Instance().SetEnablePlay(false);
    OpenPage("DisPatchStartPage", DisPatchStartPageParam{.taskType = TaskType::TEAMONE});
  });
}

// --- the task bar

static void RefreshTaskBar() { EventManager::TriggerEvent(CommonEvent::On_RefreshTownLeftBarTaskTab); }

void TaskLogic::SetFocusingTaskItemType(TownLeftBarTaskListItemType itemType) {
  FocusingTownLeftBarItemType = itemType;
  if (itemType != TownLeftBarTaskListItemType::Task) FocusingTaskId = FocusingTaskTargetId = -1;
  RefreshTaskBar();
}
void TaskLogic::ClearFocusingTaskItemType() {
  FocusingTownLeftBarItemType = TownLeftBarTaskListItemType::None;
  RefreshTaskBar();
}
void TaskLogic::SetFocusingTaskId(int taskId, int taskTargetId) {
  FocusingTownLeftBarItemType = TownLeftBarTaskListItemType::Task;
  FocusingTaskId = taskId;
  FocusingTaskTargetId = taskTargetId;
  RefreshTaskBar();
}
void TaskLogic::ClearFocusingTaskId() { SetFocusingTaskItemType(TownLeftBarTaskListItemType::None); }
void TaskLogic::SetShowDailyTaskPersonTaskHint(bool show) {
  ShouldShowDailyTaskPersonTaskHint = show;
  RefreshTaskBar();
}
void TaskLogic::SetShowDailyTaskTeamTaskHint(bool show) {
  ShouldShowDailyTaskTeamTaskHint = show;
  RefreshTaskBar();
}

// --- tasks that change

void TaskLogic::HandleTaskListUpdate() {
  const bool hasSideTask = TaskData::Instance().FindTask([](const TaskLocal& task) {
    return task.taskType == TaskType::SIDE_LINE && task.taskState == TaskState::TASK_ACCEPTABLE &&
           task.AcceptType() != TaskAcceptHandOverType::Direct;
  });
  ShowRedPoint(msg::RedPointType::SIDE_TASK, hasSideTask);
}

void TaskLogic::HandleTaskStateChanged(const TaskEventArgs_TASK_STATE_CHANGED& args) {
  const TaskLocal* task = TaskData::Instance().GetTask(args.taskId);
  if (!task) return;
  switch (task->taskState) {
    case TaskState::TASK_ACCEPTABLE:
      if (task->taskType == TaskType::LOOPONE || task->taskType == TaskType::TEAMONE)
        NewDailyTaskIds.insert(task->taskId);
      if (task->taskType == TaskType::UNION_TASK) NewUnionTaskIds.insert(task->taskId);
      return;
    case TaskState::TASK_DOING:
    case TaskState::TASK_OK:
      if (task->prevState == TaskState::TASK_ACCEPTABLE && CanPerformTaskOperation(*task))
        TaskStrategyManager::PerformTaskAcceptedAction(task->taskId);
      return;
    case TaskState::TASK_FINISHED:
      if (task->prevState == TaskState::TASK_OK && CanPerformTaskOperation(*task))
        TaskStrategyManager::PerformTaskHandedOverAction(task->taskId);
      return TaskCompleteWork();
    default: return;
  }
}

void TaskLogic::HandleTargetStateChanged(const TaskEventArgs_TARGET_STATE_CHANGED& args) {
  const TaskTargetLocal* target = TaskData::Instance().GetTaskTarget(args.taskId, args.targetId);
  const bool isJustDone =
      target && target->prevState == TargetState::TARGET_DOING && target->targetState == TargetState::TARGET_DONE;
  if (isJustDone && CanPerformTaskOperation(*target->ownerTask))
    TaskStrategyManager::PerformTaskTargetFinishedAction(args.taskId, args.targetId);
}

void TaskLogic::TaskCompleteWork() {
  constexpr float seconds = 1.5f;
  UIEffectManager::PlayEffectQueue(
      UIEffectResId::EffectId_TaskFinished, nullptr, [](Node& effect) { effect.SetIndex(0); }, UIEffectQueueId::NORMAL,
      seconds);
  Me().CheckLevelUp();
}

// Whatever waits comes after the plot.
void TaskLogic::HandlePlayPlotSequence(const TaskEventArgs_TASK_ACTION_PLAY_PLOT_SEQUENCE& args) {
  if (args.plotSeqId <= 0) return;
  const auto& automation = TaskAutomationManager::Instance();
  const bool isSkipped = automation.AutoCompletionState != TaskAutoCompletionState::Idle &&
                         automation.AutoCompletionRule && automation.AutoCompletionRule->SkipPlotSequences;
  TaskActionManager::Instance().EnqueueTaskAction(
      std::make_shared<TaskPlotSequenceAction>(args.plotSeqId, isSkipped ? 1.f : -1.f), true);
}

// --- what else happens

void TaskLogic::HandleTeamLeaderChange() {
  const GameObj* player = GameObjManager::GetHostPlayer();
  if (!player || !player->InState(MoveState_Follow)) return;
  for (const TaskLocal* task : TaskData::Instance().GetTasksByType(TaskType::TEAMONE)) {
    if (task->taskState == TaskState::TASK_OK) TaskManager::Instance().HandOverTask(task->taskId);
  }
}

void TaskLogic::HandleOnSceneEntered() {
  if (auto notice = std::exchange(UnhandledDailyTaskRewardNoticeMsg, nullptr))
    CoroutineManager::Instance().Run(ShowRewardNotice(std::move(notice)));
}

void TaskLogic::HandleStopTaskAutomation(bool clearAutoPath, bool stopMovement) {
  if (TaskAutomationManager::Instance().AutoCompleteTaskId != -1) TaskAutomationManager::ClearAutoCompleteTask();
  if (FocusingTaskId != -1 || FocusingTownLeftBarItemType != TownLeftBarTaskListItemType::None) ClearFocusingTaskId();
  auto& trips = AutoPathManager::Instance();
  if (clearAutoPath && trips.IsPlayerAutoPathingToTarget()) trips.ClearPlayerAutoPathTarget();
  if (stopMovement) GamePlayerManager::Instance().PlayerStopMovement();
}

bool TaskLogic::CanPerformTaskOperation(const TaskLocal& task) {
  if (task.taskType != TaskType::TEAMONE || IsDailyTaskSingle()) return true;
  const auto& team = Data<TeamData>();
  return team.CurrentTeam() && team.IsTeamLeader(Me().playerId);
}

void TaskLogic::AutoCompleteTask(const TaskLocal& task) {
  using Rule = TaskAutoCompletionRule;
  auto& automation = TaskAutomationManager::Instance();
  SetFocusingTaskItemType(TownLeftBarTaskListItemType::Task);
  switch (task.taskType) {
    case TaskType::LOOPONE: automation.AutoCompleteTask(task.taskId, -1, Rule::DailyTaskRule); return;
    case TaskType::UNION_TASK: automation.AutoCompleteTask(task.taskId, -1, Rule::UnionTaskRule); return;
    case TaskType::TIMELIMIT_ADVENTURE: automation.AutoCompleteTask(task.taskId, -1, Rule::VoyageAdventureRule); return;
    case TaskType::TEAMONE: break;
    default: automation.AutoCompleteTask(task.taskId); return;
  }
  if (task.taskState == TaskState::TASK_FAIL) {
    constexpr int teamTab = 3;
    return OpenPage("UITaskPage", TaskPageParam{.tabType = teamTab, .taskId = task.taskId});
  }
  // It begins once the server says that the team is there.
  const TaskTargetLocal* target = task.GetActiveTaskTarget();
  const int targetId = target ? target->targetId : -1;
  NetSceneReference::SendCSTaskTeamHintTeleport(task.taskId, targetId);
  Root().login.taskTeamHintTeleportPreserveData.PreserveTaskData(task.taskId, targetId, Rule::TeamTaskRule,
                                                                 IsDailyTaskSingle());
}

void TaskLogic::TakeUpTeamTask() {
  auto& preserved = Root().login.taskTeamHintTeleportPreserveData;
  const bool isForMe = IsDailyTaskSingle() || Data<TeamData>().IsTeamLeader(Me().playerId);
  if (!isForMe || preserved.PreserveTaskId == -1) return;
  const auto task = std::exchange(preserved, {});
  TaskAutomationManager::Instance().AutoCompleteTask(task.PreserveTaskId, task.PreserveTargetId,
                                                     task.PreserveRule.value_or(TaskAutoCompletionRule::DefaultRule));
}
