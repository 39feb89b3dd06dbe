#pragma once

// The goal for which "TaskHandOverObjectPage" offers things of the bag.
struct TaskHandOverObjectPageParam {
  int taskId = 0, targetId = 0;
};
