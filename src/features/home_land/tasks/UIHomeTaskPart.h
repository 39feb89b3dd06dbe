#pragma once
#include "engine/widgets/Button.h"
#include "features/home_land/tasks/HomeNewbieOVCell.h"
#include "features/home_land/tasks/HomeNewbieTaskTargetCell.h"
#include "protocol/home_land.h"

// The newcomer's task of the home land, on the page over it. A press tells more.
class UIHomeTaskPart : public Component {
 public:
  void SetTaskData(const msg::Ref<msg::HomeLandNewUserTaskInfo>& info);

 private:
  void OnClickTask();

  Ui<Button> taskBtn{this, "taskBtn", &UIHomeTaskPart::OnClickTask};
  Ui<Text> taskName{this, "taskName"};
  Ui<HomeNewbieTaskTargetCell> normalTarget{this, "normalTarget"};
  Ui<Node> resTarget{this, "resTarget"};
  Cell<HomeNewbieOVCell> resItemCell{this, "resItemCell"};
  Ui<Node> canGetSign{this, "canGetSign"};
  msg::Ref<msg::HomeLandNewUserTaskInfo> taskInfo;
};
