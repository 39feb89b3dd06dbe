#pragma once
#include "features/home_land/HomeLand.h"
#include "features/home_land/tasks/HomeNewbieTaskTargetCell.h"
#include "features/home_land/tasks/HomeNewUserTask.h"
#include "features/home_land/tasks/HomeTaskNameArgs.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// The newcomer's task of the home land: its targets and rewards, and a way to what it asks for.
class HomeTaskNamePage : public QXPage {
 public:
  using Parameter = HomeTaskNameArgs;
  static Parameter Sample() { return {HomeNewUserTask::Sample()}; }
  void DoOpen() override;

  // Where a task leads; none where there is no such plot.
  static HomeLand::Plot GetBuildingByType(int buildingType);  // the one of the highest level
  static HomeLand::Plot GetWithoutBuilding();                 // where something can be built

 private:
  void ShowTask();
  void OnClickGetReward();
  void ReceivedNewUserTaskReward(const msg::SCGetHomeLandNewUserTaskReward& reward);
  void OnClickToTheTask();
  static void GoToTasks();

  Ui<Text> taskName{this, "taskName"}, taskDescription{this, "taskDescription"};
  Cell<HomeNewbieTaskTargetCell> taskTargetCell{this, "taskTargetCell"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<Node> lineSign{this, "lineSign"}, gotRewards{this, "gotRewards"};
  Ui<Button> goToTask{this, "goToTask", &HomeTaskNamePage::OnClickToTheTask};
  Ui<Button> getRewards{this, "getRewards", &HomeTaskNamePage::OnClickGetReward};
  HomeNewUserTask::Info newUserTaskInfo;
};
