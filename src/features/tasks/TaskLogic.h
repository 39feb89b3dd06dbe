#pragma once
#include <set>

#include "base/maths/Vectors.h"
#include "data/LoginDataOf.h"
#include "features/tasks/records/TaskLocal.h"

struct BagCell;
struct TableRaidRunMap;
struct TableSceneArea;
struct TableSceneNpc;
struct TaskEventArgs_TARGET_STATE_CHANGED;
struct TaskEventArgs_TASK_ACTION_PLAY_PLOT_SEQUENCE;
struct TaskEventArgs_TASK_STATE_CHANGED;
enum class TaskMark;

namespace msg {
struct SCPushDailyTaskRewardNotice;
}

enum class TownLeftBarTaskListItemType {
  None,
  Task,
  ComingSoon,
  DailyRecommandation,
  DailyTaskPersonHint,
  DailyTaskTeamHint,
  UnionTaskLeftHint,
};

struct TaskLogicState {
  // What the town's task bar points out.
  TownLeftBarTaskListItemType FocusingTownLeftBarItemType = TownLeftBarTaskListItemType::None;
  int FocusingTaskId = -1, FocusingTaskTargetId = -1;
  bool ShouldShowDailyTaskPersonTaskHint = false, ShouldShowDailyTaskTeamTaskHint = false;
  int DailyTaskTeamCheckLevel = -1;                // of the team's lowest member
  std::set<int> NewDailyTaskIds, NewUnionTaskIds;  // acceptable since the pages last looked

  int ChattingNpcId = -1;                                                        // who was tapped last
  msg::Ref<msg::SCPushDailyTaskRewardNotice> UnhandledDailyTaskRewardNoticeMsg;  // came during a battle
  bool HaveBattleToEnterWhenPlayPlot = false;  // no effects of tasks until it has begun
  int EnterTaskBattlePlotId = 0;               // plays before the next raid of a task; below 1: none
  bool TownPagePausedPlotQueue = false;
};

// Answers the tasks' events with what the player sees and does, and knows what NPCs, places and items mean to tasks.
class TaskLogic : public LoginDataOf<TaskLogicState> {
 public:
  static constexpr float TaskQueueActionTimeout = 5;  // seconds; of what is chosen in dialogs

  static TaskLogic& Instance() { return Data<TaskLogic>(); }
  void Listen() override;

  // The task bar shows these at once.
  void SetFocusingTaskItemType(TownLeftBarTaskListItemType itemType);
  void ClearFocusingTaskItemType();
  void SetFocusingTaskId(int taskId, int taskTargetId);
  void ClearFocusingTaskId();
  void SetShowDailyTaskPersonTaskHint(bool show);
  void SetShowDailyTaskTeamTaskHint(bool show);
  void SetDailyTaskTeamCheckLevel(int level) { DailyTaskTeamCheckLevel = level; }
  void ClearDailyTaskTeamCheckLevel() { DailyTaskTeamCheckLevel = -1; }

  void AutoCompleteTask(const TaskLocal& task);                // that the player has chosen
  static bool CanPerformTaskOperation(const TaskLocal& task);  // a team's tasks are its leader's
  static void ShowTaskRewardList(const std::vector<msg::Ref<msg::ItemBase>>& rewards);

  // TaskNpcRules.cpp: what NPCs, places and items mean to tasks.
  static bool IsFinishTaskTargetNpc(const TableSceneNpc& npc, const TaskTargetLocal& target);
  static bool IsAcceptTaskNpc(const TableSceneNpc& npc, const TaskLocal& task);
  static bool IsHandOverTaskNpc(const TableSceneNpc& npc, const TaskLocal& task);
  static bool IsActiveNpcRelatedTask(const TaskLocal& task, int npcId);  // whatever the player still lacks
  static TaskMark GetTaskMarkByTaskInfo(const TaskLocal& task);
  static TaskMark CalcTaskMarkForNpc(int npcId);
  static int GetTaskPriorityByTaskType(int taskType);
  bool TryCompleteAnyNpcTask(int npcId);  // what a tap on the NPC can bring to its end
  static bool TryCompleteAnyNpcTask(const TaskLocal& task, int npcId);
  static void UseTaskItem(const std::shared_ptr<BagCell>& cell);
  static bool PointInArea(const Vec3& position, const TableSceneArea& area);
  static bool PointInArea(const Vec3& position, int areaId);

  // TaskBattles.cpp. A plot above 0 plays first.
  void EnterTaskBattle(int taskId, int targetId, int plotSeqId);
  void EnterTaskBattle_Raid(int taskId, int targetId, msg::RaidType raidType, int raidId, int plotSeqId);
  static const TableRaidRunMap* FindRunMap(msg::RaidType raidType, int raidId);  // of a story's raid

 private:
  void HandleTaskListUpdate();
  void HandleTaskStateChanged(const TaskEventArgs_TASK_STATE_CHANGED& args);
  void HandleTargetStateChanged(const TaskEventArgs_TARGET_STATE_CHANGED& args);
  void HandlePlayPlotSequence(const TaskEventArgs_TASK_ACTION_PLAY_PLOT_SEQUENCE& args);
  void HandleTeamLeaderChange();
  void HandleOnSceneEntered();
  void HandleStopTaskAutomation(bool clearAutoPath, bool stopMovement);
  void TaskCompleteWork();
  void HearActions();
  void HearServer();
  void TakeUpTeamTask();
  void PrepareTaskBattle();

  // TaskRewards.cpp
  static Routine ShowRewardNotice(msg::Ref<msg::SCPushDailyTaskRewardNotice> notice);
};
