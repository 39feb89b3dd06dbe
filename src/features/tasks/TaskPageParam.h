#pragma once

// Where "UITaskPage", the player's task book, opens.
struct TaskPageParam {
  int tabType = -1;  // a UITaskTabType
  int taskId = -1;   // without a tab: that of this task
};
