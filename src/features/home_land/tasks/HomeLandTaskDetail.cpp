/*
 * Fills the detail panel from one task, or hides it when there is none.
 */
#include "features/home_land/tasks/HomeLandTaskDetail.h"

static Class<HomeLandTaskDetail> homeLandTaskDetailEntry{"HomeLandTaskDetail"};

void HomeLandTaskDetail::SetHomeLandTaskDetail(const msg::Ref<msg::HomeLandTaskInfo>& info) {
  // Set both ways, so a panel hidden earlier comes back with the next task.
  node.SetActive(static_cast<bool>(info));
  if (!info) return;
  taskName = info->taskName;
  taskDes = info->taskDesc;
  taskTarget = info->targetDesc;
  rewards = info->rewards;
}
