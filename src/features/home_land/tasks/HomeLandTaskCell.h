#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "protocol/home_land.h"
#include "ui/icons/CommonIcon.h"

// One of the home land's tasks, and what can be done about it. The page shows more of the one that is chosen.
class HomeLandTaskCell : public Component {
 public:
  using Task = msg::Ref<msg::HomeLandTaskInfo>;
  void SetTaskCell(const Task& info, Callback<void(const Task&)> onClickShowDetail);
  void Choose() { toggle->SetOn(true); }
  int TaskId() const { return taskInfo->taskId; }

 private:
  void OnEnable() override;
  void RefreshTaskState(const Task& info);
  void ShowState(int taskState);
  void OnClickTaskCell(bool isOn);
  void OnClickGetTask();
  void OnClickGotoTask();

  Ui<Toggle> toggle{this, "toggle", &HomeLandTaskCell::OnClickTaskCell};
  Ui<TextureKit> taskIcon{this, "taskIcon"};
  Ui<Text> taskName{this, "taskName"};
  Cell<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<Button> getTaskBtn{this, "getTaskBtn", &HomeLandTaskCell::OnClickGetTask};
  Ui<Button> gotoTaskBtn{this, "gotoTaskBtn", &HomeLandTaskCell::OnClickGotoTask};
  Ui<Node> finishSign{this, "finishSign"}, doubleSign{this, "doubleSign"}, friendSign{this, "friendSign"};
  Task taskInfo;
  Callback<void(const Task&)> OnClickShowDetail;
};
