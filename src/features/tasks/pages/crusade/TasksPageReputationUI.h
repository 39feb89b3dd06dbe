#pragma once
#include "engine/widgets/Slider.h"
#include "features/tasks/pages/crusade/TasksPageReputationRewardItem.h"

// How far the player's name has come in the region, with the chests that wait along the way.
class TasksPageReputationUI : public Component {
 public:
  void Refresh();
  void HideRewardTips() { SetItemTipEnable(nullptr); }

 private:
  void SetItemTipEnable(const TasksPageReputationRewardItem* item);
  void OnRewardButtonClick(TasksPageReputationRewardItem& item);
  void OnExplainButtonClick();

  Ui<Text> reputationProgressText{this, "reputationProgressText"};
  Ui<Slider> reputationProgressBar{this, "reputationProgressBar"};
  Ui<Node> itemMinPos{this, "itemMinPos"}, itemMaxPos{this, "itemMaxPos"};  // where 0 and the most are
  Cell<TasksPageReputationRewardItem> rewardItem{this, "rewardItem"};
  Ui<Button> explainButton{this, "explainButton", &TasksPageReputationUI::OnExplainButtonClick};
};
