#pragma once
#include <string>

#include "features/tasks/records/TaskIndex.h"
#include "features/tasks/records/TaskOperation.h"
#include "protocol/Enumerations.h"
#include "protocol/Ref.h"

namespace msg {
struct TaskTarget;
}

class TaskLocal;
struct TaskTargetKind;

using msg::TargetState;
using msg::TargetType;

enum class TaskCollectType : int { RESOURCE = 1, CHEST };
enum class TaskDialogSelectionType { Manual, AutoSelect, AutoSelectWhenFocused };

// What the server's texts say of a goal. TaskTargetKind.cpp tells which of these a goal has, by its type.
struct TaskTargetParams {
  int npcId = -1, itemId = -1, sceneAreaId = -1, plotSeqId = -1, raidId = -1,
      sceneEnemyGroupId = -1;  // or of one enemy
  int resDetailId = -1, createNpcId = -1, regionId = -1, targetTownRunMapId = -1, sailLogEpisodeId = -1;
  int totalProgress = -1;  // how many, how high or how often
  int timeMillis = -1, actionIconType = -1;
  std::string actionName{}, actionText{}, dialogContent{};
  int equipPosition = -1, equipQuality = -1, equipUseLevel = -1;
  TaskCollectType collectionType = TaskCollectType::RESOURCE;
  msg::RaidType raidType{};
  msg::TaskActionType actionType{};
  bool plotFirst = false, manual = false, hideDialogChoice = false, isOptionalGuide = false;
};

// One goal of a task. It is owned by its task, and only changed by what the server says: keep its ids.
class TaskTargetLocal : public TaskTargetParams, public TaskOperation {
 public:
  explicit TaskTargetLocal(TaskLocal& ownerTask) : ownerTask(&ownerTask) {}

  TaskLocal* const ownerTask;
  msg::Ref<msg::TaskTarget> taskTarget;  // as it was last told
  int targetId = 0;
  TargetType targetType{-65536};
  TargetState targetState{-65536}, prevState{-65536};
  int currentProgress = -1, prevProgress = -1;
  int64_t taskTargetAcceptTime = -1, taskTargetFailTime = -1;  // of the server; so far no goal has a limit
  bool shouldRemove = false;
  bool manualFinish = false;  // somebody else tells the server that it is done

  int TaskId() const;
  const std::string& TargetDesc() const;
  int TownRunMapId() const;
  bool TrustClient() const;  // the server takes the client's word that it is done
  bool HasProgress() const;  // it counts something, up to `totalProgress`
  bool IsActive() const;
  bool IsInProgress() const;  // and its task has been accepted

  // Where it happens; -1 for a goal that is not bound to one.
  int RelatedNpcId() const;
  int RelatedSceneAreaId() const;

  // In the dialog of its NPC.
  TaskDialogSelectionType DialogSelectionType() const;
  bool HasCustomDialogAction() const;      // choosing it begins something, and does not finish it
  bool IsAutoFinishableNpcTarget() const;  // a tap on the NPC is enough

  bool CanFinish() const;
  bool IsTimeLimited() const { return taskTargetFailTime > 0; }
  bool IsTimeOut() const;
  bool IsLevelReached() const;                   // of the raid that it asks for
  std::string GetCantFinishDescription() const;  // empty where there is nothing to say
  bool SetProgress(int progress);                // of goals that the client counts

  // Since the last list of the server.
  bool StateChanged() const { return targetState != stateOnLastUpdate; }
  bool ProgressChanged() const { return currentProgress != progressOnLastUpdate; }

  // For the store.
  void SetData(msg::Ref<msg::TaskTarget> told, const TaskTargetKind& kind);
  void PrepareForDataUpdate();
  void MarkFinished();
  TaskIndexes GetIndexes() const;

 private:
  const TaskTargetKind* kind = nullptr;
  TargetState stateOnLastUpdate{-65536};
  int progressOnLastUpdate = -1;

  bool IsChat() const;
  bool IsStoryRaid() const;
  int OpenLevel() const;
};
