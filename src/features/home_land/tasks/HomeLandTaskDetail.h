#pragma once
#include "engine/text/Text.h"
#include "protocol/home_land.h"
#include "ui/icons/CommonIconCreateTools.h"

// All about the chosen task of the home land.
class HomeLandTaskDetail : public Component {
 public:
  void SetHomeLandTaskDetail(const msg::Ref<msg::HomeLandTaskInfo>& info);  // hidden without one

 private:
  Ui<Text> taskName{this, "taskName"}, taskDes{this, "taskDes"}, taskTarget{this, "taskTarget"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
};
