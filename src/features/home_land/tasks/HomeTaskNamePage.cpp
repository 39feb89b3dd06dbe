/*
 * Shows a newcomer's task, leads the player to where it can be done and collects its reward. The
 * task is taken from the parameter on opening and stays the same until the page closes. Going to
 * it closes the page, picks a plot by task type and moves the home camera there; gathering tasks
 * lead to the home's task page instead. A claimed reward closes the page and hands the next task
 * to HomeLandData.
 */
#include "features/home_land/tasks/HomeTaskNamePage.h"

#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "features/rewards/ShowReceived.h"
#include "queries/TableHomeLandBlo.h"
#include "render/cameras/CameraTools.h"
#include "tables/ItemStrings.h"
#include "ui/GlobalLazyMessageManager.h"

using enum msg::HomeLandNewUserTaskType;

static PageClass<HomeTaskNamePage> homeTaskNamePageEntry{"HomeTaskNamePage", SleepingPopUp};

void HomeTaskNamePage::DoOpen() {
  QXPage::DoOpen();
  On(&HomeTaskNamePage::ReceivedNewUserTaskReward);
  newUserTaskInfo = Param<Parameter>().newUserTask;
  ShowTask();
}

void HomeTaskNamePage::ShowTask() {
  const HomeNewUserTask task(newUserTaskInfo);
  taskTargetCell.Show(task.Targets(), [](HomeNewbieTaskTargetCell& cell, const auto& target) {
    cell.SetNewbieTargetCell(target.text, target.have, target.need, target.isReached);
  });
  lineSign.SetActive(task.WantsItems());
  // A task without a row gets no goals, and its name, description and rewards are left as they
  // are.
  if (task.row) {
    taskName = std::string(task.row->taskName);
    taskDescription = std::string(task.row->taskDese);
    rewards = CommonMethod::ParseItemBase(task.row->reward);
  }
  // Without a task the state is -1, which matches none of the three, so everything below is
  // hidden.
  const int state = newUserTaskInfo ? int{newUserTaskInfo->taskState} : -1;
  goToTask.SetActive(state == HomeNewUserTask::Doing);
  getRewards.SetActive(state == HomeNewUserTask::CanGet);
  gotRewards.SetActive(state == HomeNewUserTask::Got);
}

void HomeTaskNamePage::OnClickGetReward() {
  // Needs a task, which holds because the reward button shows only in the state CanGet.
  Ask(msg::CSGetHomeLandNewUserTaskReward{.taskId = newUserTaskInfo->taskId});
}

void HomeTaskNamePage::ReceivedNewUserTaskReward(const msg::SCGetHomeLandNewUserTaskReward& reward) {
  Close();
  HomeLandData::Instance().SetNewUserTaskInfo(reward.nextTaskInfo);
  ShowReceived(reward.items);
}

HomeLand::Plot HomeTaskNamePage::GetBuildingByType(int buildingType) {
  const auto buildings = HomeLandData::Instance().GetBuildings(buildingType);
  // The highest level wins, then the lowest id: of level 3 on plot 7 and level 5 on plots 9 and 4,
  // the least pair is (-5, 4), so plot 4.
  const auto best = std::ranges::min_element(
      buildings, {}, [](const auto& plot) { return std::pair(-plot->buildingLevel, int{plot->id}); });
  return best == buildings.end() ? nullptr : *best;
}

// On a plot that is open already, if there is one.
HomeLand::Plot HomeTaskNamePage::GetWithoutBuilding() {
  const auto& home = HomeLandData::Instance();
  const auto lobby = home.GetFixBuilding(msg::HomeBuildingType::HomeLobby);
  // With no lobby the level counts as 1.
  const int lobbyLevel = lobby ? int{lobby->buildingLevel} : 1;
  const auto isFree = [&](const msg::HomeBuildingGridArea& plot) {
    if (plot.buildingType != 0) return false;
    const auto* row = TableHomeLandBlo::GetHomeGrid(plot.id);
    if (!row) return true;
    // An unlock dress below 1 means that none is needed. The lobby's level has to suffice in
    // either case.
    return (row->unLockDressId < 1 || home.IsHaveDress(row->unLockDressId)) && row->unLockLevel <= lobbyLevel;
  };
  HomeLand::Plot closed;
  for (const auto& [id, plot] : home.GridInfo()) {
    if (!isFree(*plot)) continue;
    // The first open plot ends the search. Until then the first one that could be unlocked is
    // kept, to be returned if no plot is open.
    if (plot->gridAreaState == 1) return plot;
    if (!closed) closed = plot;
  }
  return closed;
}

static HomeLandCameraController* CurrentHomeCamera() {
  const Node* camera = CameraTools::Instance().GetCurrentCameraObj();
  return camera ? camera->Get<HomeLandCameraController>() : nullptr;
}

void HomeTaskNamePage::OnClickToTheTask() {
  // Built before Close, so the row and the task stay at hand in this local copy.
  const HomeNewUserTask task(newUserTaskInfo);
  Close();
  if (!task.row) return;
  const auto tip = [](const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); };
  HomeLand::Plot target;
  switch (task.row->taskType) {
    case HOME_BUILDING_NUM:
      target = GetWithoutBuilding();
      if (!target) tip("Home_NewUserTask_Tips1");
      break;
    case HOME_BUILDING_LEV:
    case HOME_WORK_HERO: {
      target = GetBuildingByType(task.row->targetOne);
      // The building's row is needed only for its name in the tip; without it no tip is given.
      const auto* type = TableHomeLandBlo::GetHomeBuildingDetail(task.row->targetOne);
      const bool isOfLevel = task.row->taskType == HOME_BUILDING_LEV;
      if (!target && type) Tip(T(isOfLevel ? "Home_NewUserTask_Tips2" : "Home_NewUserTask_Tips4", type->buildingName));
      break;
    }
    case HOME_RESOURCE: return GoToTasks();
    case HOME_FORMATION: target = GetBuildingByType(msg::HomeBuildingType::WarHouse); break;
    // Prosperity has no one place to go to, so a tip is all there is.
    case HOME_PROSPERITY: return tip("Home_Prosperity_Tips");
    default: return;
  }
  auto* camera = CurrentHomeCamera();
  // With no plot or no home camera the view stays where it is.
  if (target && camera) camera->MoveToBuildingGrid(target->id);
}

// Things are gathered by the home's tasks, on foot.
void HomeTaskNamePage::GoToTasks() {
  if (auto* camera = CurrentHomeCamera()) {
    // While the camera is moving by itself the click does nothing more, and the main page stays
    // open.
    if (camera->isAutoMoving) return;
    // The task page opens from the camera's callback, after the switch of view, and not at once.
    camera->ResetToSceneCameraLocation([] {
      HomeLandData::Instance().OnChangeHomelandView(true);
      OpenPage("HomeLandTaskPage");
    });
  }
  EventManager::TriggerEvent(CommonEvent::HOME_LAND_HIDE_BUILDING_UI);
  EventManager::TriggerEvent(CommonEvent::HOME_LAND_SET_SCENEVIEW);
  ClosePage("UIHomeLandMainPage");
}
