#include "features/tasks/records/TaskTargetLocal.h"

#include "data/player/PlayerData.h"
#include "features/tasks/records/TaskIndex.h"
#include "features/tasks/records/TaskLocal.h"
#include "features/tasks/records/TaskTargetKind.h"
#include "features/tasks/TableRaidEpisodeBlo.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/task.h"
#include "tables/TableTextBlo.h"

using enum TargetState;

int TaskTargetLocal::TaskId() const { return ownerTask->taskId; }
const std::string& TaskTargetLocal::TargetDesc() const { return taskTarget->targetDesc; }
int TaskTargetLocal::TownRunMapId() const { return taskTarget->townRunMapId; }
bool TaskTargetLocal::TrustClient() const { return taskTarget->trustClient == 1; }
bool TaskTargetLocal::HasProgress() const { return kind->Counts(); }
bool TaskTargetLocal::IsActive() const { return ownerTask->IsActive() && targetState == TARGET_DOING; }
bool TaskTargetLocal::IsInProgress() const {
  return ownerTask->taskState == TaskState::TASK_DOING && targetState == TARGET_DOING;
}
int TaskTargetLocal::RelatedNpcId() const { return kind->Has(TaskTargetKind::IsAtNpc) ? npcId : -1; }
int TaskTargetLocal::RelatedSceneAreaId() const { return kind->Has(TaskTargetKind::IsInArea) ? sceneAreaId : -1; }

bool TaskTargetLocal::IsChat() const {
  using enum TargetType;
  return kind->type == CHAT_WITH_NPC || kind->type == CHAT_WITH_FRIEND_NPC || kind->type == CHAT_WITH_MY_NPC;
}

// Raids of other kinds are begun on pages of their own.
bool TaskTargetLocal::IsStoryRaid() const {
  using enum msg::RaidType;
  if (kind->type == TargetType::PASS_RAID_FIRST) return true;
  return kind->type == TargetType::PASS_ANY_RAID_TIMES && (raidType == MAIN_RAID || raidType == SIDE_RAID);
}

TaskDialogSelectionType TaskTargetLocal::DialogSelectionType() const {
  using enum TaskDialogSelectionType;
  return IsChat() ? AutoSelectWhenFocused : IsStoryRaid() ? AutoSelect : Manual;
}

bool TaskTargetLocal::HasCustomDialogAction() const {
  return IsChat() ? manual : kind->Has(TaskTargetKind::CustomDialog);
}

bool TaskTargetLocal::IsAutoFinishableNpcTarget() const {
  return IsChat() ? !manual : IsStoryRaid() || kind->Has(TaskTargetKind::AutoFinish);
}

int TaskTargetLocal::OpenLevel() const {
  const bool isMainRaid = kind->type == TargetType::PASS_RAID_FIRST || raidType == msg::RaidType::MAIN_RAID;
  const auto* episode = isMainRaid ? TableRaidEpisodeBlo::GetTableMainStoryEpisode(raidId) : nullptr;
  return episode ? episode->openLevel : 0;
}

bool TaskTargetLocal::IsLevelReached() const { return Me().level >= OpenLevel(); }
bool TaskTargetLocal::IsTimeOut() const {
  return IsTimeLimited() && taskTargetFailTime < ServerTimerTool::CurrentUTCJavaTime();
}
bool TaskTargetLocal::CanFinish() const { return targetState == TARGET_DOING && !IsTimeOut() && IsLevelReached(); }

std::string TaskTargetLocal::GetCantFinishDescription() const {
  using enum TargetType;
  if (kind->type == PLAYER_LEVEL) return T("text_task_level_not_reached", totalProgress);
  if (kind->type == PASS_RAID_FIRST && !TableRaidEpisodeBlo::GetTableMainStoryEpisode(raidId)) return "";
  const bool isRaid = kind->type == PASS_RAID_FIRST || kind->type == PASS_ANY_RAID_TIMES;
  return isRaid ? T("text_task_level_not_reached_raid", OpenLevel()) : "";
}

bool TaskTargetLocal::SetProgress(int progress) {
  const bool isCounted = TrustClient() && targetState == TARGET_DOING;
  if (isCounted) currentProgress = progress;
  return isCounted;
}

void TaskTargetLocal::SetData(msg::Ref<msg::TaskTarget> told, const TaskTargetKind& itsKind) {
  using TaskValueHelper::TextAt;
  kind = &itsKind;
  taskTarget = std::move(told);
  isCommittingOperation = false;
  targetId = taskTarget->targetId;
  targetType = kind->type;
  prevState = targetState;
  TaskValueHelper::TryConvertEnum(taskTarget->state, "state", targetState);
  prevProgress = currentProgress;
  TaskValueHelper::TryParse(taskTarget->current, "current", currentProgress);
  taskTargetAcceptTime = taskTarget->acceptTime;

  static_cast<TaskTargetParams&>(*this) = {};
  if (kind->param1) kind->param1(*this, taskTarget->param1);
  if (kind->param2) kind->param2(*this, taskTarget->param2);
  for (size_t i = 0; i < kind->paramList.size(); ++i) {
    if (kind->paramList[i]) kind->paramList[i](*this, TextAt(taskTarget->paramList, i));
  }
}

void TaskTargetLocal::PrepareForDataUpdate() {
  stateOnLastUpdate = targetState;
  progressOnLastUpdate = currentProgress;
}

void TaskTargetLocal::MarkFinished() { prevState = std::exchange(targetState, TARGET_DONE); }

TaskIndexes TaskTargetLocal::GetIndexes() const {
  using namespace TaskIndex;
  using enum TaskTargetKind::Traits;
  TaskIndexes pairs{{INDEX_TARGET, INDEX_NONE}, {INDEX_TARGET_TYPE, targetType}, {INDEX_TARGET_STATE, targetState}};
  const struct {
    int trait, key, keyOfId, id;
  } published[] = {
      {PublishesNpc, INDEX_NPC, INDEX_NPC_NPCID, npcId},
      {PublishesNpcGoal, INDEX_NPC_TARGET, INDEX_NPC_TARGET_NPCID, npcId},
      {PublishesItem, INDEX_ITEM, INDEX_ITEM_ITEMID, itemId},
      {PublishesItemGoal, INDEX_ITEM_TARGET, INDEX_ITEM_TARGET_ITEMID, itemId},
      {PublishesArea, INDEX_AREA, INDEX_AREA_AREAID, sceneAreaId},
      {PublishesArea, INDEX_AREA_TARGET, INDEX_AREA_TARGET_AREAID, sceneAreaId},
      {PublishesMonster, INDEX_MONSTER, INDEX_MONSTER_MONSTERAREAID, sceneEnemyGroupId},
      {PublishesMonster, INDEX_MONSTER_TARGET, INDEX_MONSTER_TARGET_MONSTERAREAID, sceneEnemyGroupId},
  };
  for (const auto& [trait, key, keyOfId, id] : published) {
    if (kind->Has(trait)) pairs.insert(pairs.end(), {{key, INDEX_NONE}, {keyOfId, id}});
  }
  if (kind->Has(PublishesRunMap)) pairs.push_back({INDEX_NPC_TARGET, INDEX_NONE});
  return pairs;
}
