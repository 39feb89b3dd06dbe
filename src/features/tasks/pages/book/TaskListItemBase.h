#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/tasks/records/TaskLocal.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"

// A task in the book: what it is, what it gives, and what the player can do with it.
class TaskListItemBase : public Component {
 public:
  int TaskId() const { return taskId; }  // -1 without a task
  virtual void SetData(const TaskLocal& task);

 protected:
  void SetupTaskButtons(const TaskLocal& task);
  void Forget();

  Ui<Text> taskNameLabel{this, "taskNameLabel"}, taskDescLabel{this, "taskDescLabel"};
  Ui<CommonIconCreateTools> taskReward{this, "taskReward"};
  Maybe<Text> taskTargetList{this, "taskTargetList"};  // what is still to be done, a line for each goal
  Ui<Button> gotoButton{this, "gotoButton", &TaskListItemBase::OnGotoButtonClick};
  Ui<Button> handOverButton{this, "handOverButton", &TaskListItemBase::OnHandOverButtonClick};
  Ui<Button> giveUpButton{this, "giveUpButton", &TaskListItemBase::OnGiveUpButtonClick};

 private:
  void OnGotoButtonClick();
  void OnHandOverButtonClick();
  void OnGiveUpButtonClick();
  void ShowTargets(const TaskLocal& task);
  static void GiveUp(int taskId);

  int taskId = -1;
};
