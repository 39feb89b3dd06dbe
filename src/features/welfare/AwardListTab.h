#pragma once
#include "features/social_zone/SimpleUrlImage.h"
#include "features/welfare/ActivityAwardCell.h"
#include "features/welfare/ActivitySubContent.h"

// A step that is reached by recharging, with the way there.
class RechargeAward : public ActivityAwardCell {
 public:
  void InitData(const msg::ActivityAward& stage, int activityType) override;
  void OnClickGoON();

 private:
  Ui<Button> goOnBtn{this, "goOnBtn", &RechargeAward::OnClickGoON};
  Maybe<Text> remainingTimes{this, "remainingTimes"};
};

// The steps of an amount that adds up: what was paid in all or at once, or how much of something was used. Which of
// these it is, is said by the activity's type.
class AwardListTab : public ActivitySubContent {
 public:
  void Refresh(const msg::ActivityDetail& detail) override;

 private:
  Cell<RechargeAward> demoItem{this, "demoItem"};
  Maybe<Text> costNum{this, "costNum"};  // so far
  Maybe<SimpleUrlImage> topImage{this, "topImage"};
};
