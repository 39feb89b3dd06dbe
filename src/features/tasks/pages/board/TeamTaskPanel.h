/*
 * Declares a panel of team cards with one line for their count.
 */
#pragma once
#include "features/tasks/pages/board/TeamTaskItem.h"

// The errands for teams.
class TeamTaskPanel : public Component {
 public:
  void Show(const msg::SCGetDailyTaskList& list);

 private:
  Ui<Text> recommendText{this, "recommendText"};
  Cell<TeamTaskItem> task{this, "task"};
};
