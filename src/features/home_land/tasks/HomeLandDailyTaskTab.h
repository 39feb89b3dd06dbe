#pragma once
#include "features/tasks/pages/book/UITaskTabBase.h"

// The home land's tasks, as the player's own book of tasks has them.
class HomeLandDailyTaskTab : public UITaskListTab {
 public:
  void Refresh() override;
  void FocusOnTask(int taskId) override;  // it unfolds
};
