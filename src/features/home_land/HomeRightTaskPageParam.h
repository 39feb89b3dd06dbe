/*
 * Carries the id of a task to the page opened with it.
 */
#pragma once

struct HomeRightTaskPageParam {
  int taskId = 0;
};
