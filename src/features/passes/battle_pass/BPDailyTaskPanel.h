#pragma once
#include "ui/rewards/CommonTaskItem.h"
#include "ui/rewards/PointRewards.h"

// The day's tasks, and the chests that their points open.
class BPDailyTaskPanel : public Component {
 public:
  void OnEnable() override;

 private:
  void Refresh();
  void OnActiveChange();
  void OnGetBtn(int taskId);
  void OnChest(int id);

  Ui<PointRewards> reward{this, "reward", &BPDailyTaskPanel::OnChest};
  Ui<TaskInfinityScrollView> scroll{this, "scroll"};
  int claimedTask = 0;
};
