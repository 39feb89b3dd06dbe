#pragma once
#include "engine/widgets/Choices.h"
#include "features/tasks/pages/book/UITaskTabBase.h"

// A list of either the accepted or the acceptable tasks, as the player wants.
class UIFilterTaskTab : public UITaskListTab {
 public:
  void Show() override;
  void Refresh() override;

 private:
  enum TaskFilterType { AcceptedTasks, AcceptableTasks };
  void SelectFilter(int filter);

  Choices<Toggle> taskFilterToggles{this, "taskFilterToggles", 2, &UIFilterTaskTab::SelectFilter};
  int taskFilterType = AcceptedTasks;
};

// A list that knows by itself which tasks it shows.
class UIDailyTaskTab : public UITaskListTab {
 public:
  void Refresh() override;

 private:
  Setting<bool> showsAcceptable{this, "showsAcceptable"};
};
