#pragma once
#include "features/welfare/ActivityAwardCell.h"

// Days in the order in which they are listed: what was taken comes last.
std::vector<msg::Ref<msg::ActivityAward>> LoginDays(std::vector<msg::Ref<msg::ActivityAward>> days);

// A day of logging in. For one that was missed the player can still sign in, at a price that some activities have.
class LoginAwardCell : public ActivityAwardCell {
 public:
  void InitData(const msg::ActivityAward& day, int activityType) override;

 protected:
  Ui<Button> btnSign{this, "btnSign", &LoginAwardCell::OnClickSign};

 private:
  void OnClickSign() { Run(SignInLate()); }
  Routine SignInLate();

  Ui<Text> dayText{this, "dayText"};
  Maybe<Node> unclaimed{this, "unclaimed"};
  msg::Ref<msg::ItemBase> costItem;
};
