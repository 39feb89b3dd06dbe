/*
 * Fills the task panel from the server's task info and keeps that info, so that a press can hand
 * it to the task's own page. A task that wants items shows them as a list of cells; another shows
 * its first target as one line of text.
 */
#include "features/home_land/tasks/UIHomeTaskPart.h"

#include "features/home_land/tasks/HomeNewUserTask.h"
#include "features/home_land/tasks/HomeTaskNameArgs.h"
#include "tables/TableHomeNewUserTask.h"
#include "ui/pages/PageManager.h"

static Class<UIHomeTaskPart> uiHomeTaskPartEntry{"UIHomeTaskPart"};

void UIHomeTaskPart::SetTaskData(const msg::Ref<msg::HomeLandNewUserTaskInfo>& info) {
  taskInfo = info;
  const bool canGet = info->taskState == HomeNewUserTask::CanGet;
  canGetSign.SetActive(canGet);
  const HomeNewUserTask task(info);
  // The sign above needs only the state, so it is right even without a table row; name and targets
  // would have no source.
  if (!task.row) return;
  taskName = std::string(task.row->taskName);
  const auto targets = task.Targets();
  normalTarget.SetActive(!task.WantsItems());
  resTarget.SetActive(task.WantsItems());
  if (task.WantsItems()) {
    resItemCell.Show(targets, [](HomeNewbieOVCell& cell, const auto& target) {
      cell.SetHomeNewbieOVCell(target.itemId, target.text, fmt::format("{}/{}", target.have, target.need),
                               target.isReached);
    });
  } else if (!targets.empty()) {
    const auto& target = targets.front();
    normalTarget->SetNewbieTargetCell(target.text, fmt::format("({}/{})", target.have, target.need), canGet);
  }
}

void UIHomeTaskPart::OnClickTask() {
  if (taskInfo) OpenPage("HomeTaskNamePage", HomeTaskNameArgs{taskInfo});
}
