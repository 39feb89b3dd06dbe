#pragma once
#include "base/Log.h"
#include "data/LoginData.h"

struct BagCell;
enum class TaskMark;

enum class TownLeftBarTaskListItemType {
  None,
  Task,
  ComingSoon,
  DailyRecommandation,
  DailyTaskPersonHint,
  DailyTaskTeamHint,
  UnionTaskLeftHint,
};

// What the player does for tasks, and what the town's task bar points out.
class TaskLogic : public LoginData {
 public:
  static TaskLogic& Instance() { return Data<TaskLogic>(); }
  void Reset() override {
    SetShowDailyTaskTeamTaskHint(false);
    SetFocusingTaskItemType(TownLeftBarTaskListItemType::None);
    ClearDailyTaskTeamCheckLevel();
  }

  bool ShouldShowDailyTaskPersonTaskHint = false, ShouldShowDailyTaskTeamTaskHint = false;
  TownLeftBarTaskListItemType FocusingTownLeftBarItemType = TownLeftBarTaskListItemType::None;
  bool HaveBattleToEnterWhenPlayPlot = false;
  int DailyTaskTeamCheckLevel = -1;  // of the team's lowest member

  void SetShowDailyTaskTeamTaskHint(bool show) { ShouldShowDailyTaskTeamTaskHint = show; }
  void SetFocusingTaskItemType(TownLeftBarTaskListItemType itemType) { FocusingTownLeftBarItemType = itemType; }
  void SetDailyTaskTeamCheckLevel(int level) { DailyTaskTeamCheckLevel = level; }
  void ClearDailyTaskTeamCheckLevel() { DailyTaskTeamCheckLevel = -1; }

  int ChattingNpcId = -1;  // who was tapped last
  bool TryCompleteAnyNpcTask(int /*npcId*/) {
    NOT_BUILT("tasks that end at an NPC");
    return false;
  }
  TaskMark CalcTaskMarkForNpc(int /*npcId*/) const {
    NOT_BUILT("the marks over NPCs who have tasks");
    return {};
  }
  void UseTaskItem(const std::shared_ptr<BagCell>& /*cell*/) { NOT_BUILT("items that tasks ask for"); }
};
