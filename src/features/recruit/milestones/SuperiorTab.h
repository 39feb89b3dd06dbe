#pragma once
#include "features/recruit/milestones/RecruitMilestones.h"
#include "features/recruit/pools/RecruitTab.h"

class SuperiorDetailPage : public RecruitMilestones {
 public:
  SuperiorDetailPage() : RecruitMilestones(msg::RecruitType::SUPERIORRECRUIT) {}
  void InitRecruitData(const RecruitPool& info, RecruitPage* page) override;
};

// A pool with milestones. Ten are recruited at once only up to the last of them.
class MilestoneTab : public RecruitTab {
 public:
  using RecruitTab::RecruitTab;
  void SetRecruitInfo(const RecruitPool& info) override;
  void OnClickTenRecruit() override;

 protected:
  virtual const char* ViewPath() const = 0;
  virtual bool IsPastLastReward(const RecruitPool& info) const = 0;

 private:
  Handle<RecruitMilestones> view;  // made when it is first needed
};

class SuperiorTab : public MilestoneTab {
 public:
  SuperiorTab() : MilestoneTab(msg::RecruitType::SUPERIORRECRUIT) {}

 private:
  const char* ViewPath() const override { return "restobundle/Pages/SuperiorRecruitPage/SuperiorDetailPage"; }
  bool IsPastLastReward(const RecruitPool& info) const override;
};
