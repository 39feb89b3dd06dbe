#pragma once
#include "features/tasks/pages/book/UITaskListItem.h"
#include "ui/lists/UGUIScrollView.h"

// A tab of a task book, which follows the tasks while it is shown.
class UITaskTabBase : public Component {
 public:
  virtual void Show();
  void Hide() { node.SetActive(false); }
  virtual void Refresh() {}
  virtual void FocusOnTask(int /*taskId*/) {}

  void OnEnable() override;
};

// Tasks of certain types, in a list.
class UITaskListTab : public UITaskTabBase {
 public:
  void FocusOnTask(int taskId) override;  // from now on it comes before its equals

 protected:
  using States = std::span<const TaskState>;
  static constexpr TaskState accepted[] = {TaskState::TASK_DOING, TaskState::TASK_OK, TaskState::TASK_FAIL};
  std::vector<TaskLocal*> TasksIn(States states) const;
  void ShowTasks(States states);

 private:
  Setting<std::vector<TaskType>> taskTypes{this, "taskTypes"};
  Ui<UGUIScrollView> scrollView{this, "scrollView"};
  Ui<Node> noTaskNotice{this, "noTaskNotice"};
  int focusingTaskId = 0;
};
