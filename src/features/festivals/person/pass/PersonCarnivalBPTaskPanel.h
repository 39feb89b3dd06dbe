#pragma once
#include "protocol/carnival.h"
#include "ui/rewards/CommonTaskItem.h"
#include "ui/tabs/UITab.h"

// The tasks of the season's pass, a tab for each group. What is claimed is told by `PersonCanival_BPExpChange`.
class PersonCarnivalBPTaskPanel : public Component {
 public:
  static constexpr bool Sleeps = true;  // a tip that is being read stays

  void OnEnable() override;
  void OnDisable() override { tip.SetActive(false); }

 private:
  void ShowGroups(const msg::SCEnterCelebrationPersonTask& reply);
  void OnReward(const msg::SCGetCelebrationPersonPassTaskReward& reply);
  void RefreshTask();
  void CheckRedPoints();
  void OnClickTab(int index);
  void OnClickShowTip() { tip.SetActive(!tip->Active()); }
  void OnClicJump(int targetId);

  Ui<UITab> tabGroup{this, "tabGroup"};
  Ui<TaskInfinityScrollView> tasks{this, "tasks"};
  Ui<Text> num{this, "num"};
  Ui<Node> speedObj{this, "speedObj"}, tip{this, "tip"};
  Ui<Button> tipBtn{this, "tipBtn", &PersonCarnivalBPTaskPanel::OnClickShowTip};

  std::map<int, msg::Ref<msg::CelebrationPersonTaskGroup>> infos;  // by their type
  float speed = 0;  // what there is on top of the experience, as a part of it
  int curType = 0;
};
