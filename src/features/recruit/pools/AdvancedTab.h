#pragma once
#include "engine/widgets/Button.h"
#include "features/recruit/pools/RecruitTab.h"

namespace msg {
struct AdditionalReward;
}

// The advanced pool gives a hero of the player's choice for the first recruits.
class AdvancedTab : public RecruitTab {
 public:
  AdvancedTab() : RecruitTab(msg::RecruitType::ADVANCED) {}
  void SetRecruitInfo(const RecruitPool& info) override;
  void CloseBox();  // the hero has been taken

 private:
  void GetRewardBox();

  Ui<Node> tipPanel{this, "tipPanel"};
  UiList<Node> progress{this, "progress", 3};
  Ui<Button> boxBtn{this, "boxBtn", &AdvancedTab::GetRewardBox};
  Ui<Node> effect{this, "effect"};
  msg::Ref<msg::AdditionalReward> rewards;
};
