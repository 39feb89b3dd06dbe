#pragma once
#include "features/recruit/milestones/SuperiorTab.h"

// The promote pool has a way of its own for each featured hero, of whom the player has chosen one.
class PromoteRecruitPage : public RecruitMilestones {
 public:
  PromoteRecruitPage() : RecruitMilestones(msg::RecruitType::PROMOTERECRUIT) {}
  void InitRecruitData(const RecruitPool& info, RecruitPage* page) override;

 private:
  void OnClickSwitchBtn();
  Routine SwitchAfterQuestion();

  Ui<Button> switchCardBtn{this, "switchCardBtn", &PromoteRecruitPage::OnClickSwitchBtn};
  Ui<Text> heroName{this, "heroName"};
  RecruitPool pool;
};

class PromoteTab : public MilestoneTab {
 public:
  PromoteTab() : MilestoneTab(msg::RecruitType::PROMOTERECRUIT) {}
  void OnCreate() override;
  void OnClickTenRecruit() override;

 private:
  const char* ViewPath() const override { return "restobundle/Pages/SuperiorRecruitPage/RestrictPage"; }
  bool IsPastLastReward(const RecruitPool& info) const override;
};
