#pragma once
#include "protocol/nautical_manual.h"
#include "ui/rewards/CommonTaskItem.h"

// The seafarer's handbook as its page knows it: stages one after the other, each with tasks and a reward of its own,
// and tasks for each day.
class Handbook {
 public:
  using Tasks = std::vector<msg::Ref<msg::NauticalManualTask>>;

  void Enter(const msg::SCEnterNauticalManual& reply);

  int StageCount() const { return static_cast<int>(stages.size()); }
  const msg::NauticalManualStage* StageOf(int number) const;  // from 1 on
  int LastStageInView() const;                                // the first with something left to do; 0 without stages
  bool WaitsForNextStage() const { return LastStageInView() > curStage; }  // which the server has opened by now
  RewardState StageReward(int number) const;
  bool IsAnythingReady() const;

  std::vector<CommonTaskItemData> StageTasks(int number) const;  // what is ready comes first
  std::vector<CommonTaskItemData> DailyTasks() const;

  void NoteStageRewardTaken(int number);
  void NoteTaskTaken(int taskId);

 private:
  std::vector<msg::Ref<msg::NauticalManualStage>> stages;
  Tasks dailyTasks;
  int curStage = 0;  // the highest that was reached
};
