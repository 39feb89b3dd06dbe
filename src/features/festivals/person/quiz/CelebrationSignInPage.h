#pragma once
#include "engine/text/Text.h"
#include "protocol/year_activity.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/rewards/RewardMarks.h"

class SignInItem : public Component {
 public:
  void SetData(int day, RewardState state, Callback<void(int)> onClick);

 private:
  void OnClickItemBtn() { OnClickItem(index); }

  Ui<Text> dayIndex{this, "dayIndex"}, iconName{this, "iconName"};
  Ui<CommonIcon> commonIcon{this, "commonIcon"};
  Ui<RewardMarks> marks{this, "marks", &SignInItem::OnClickItemBtn};
  Callback<void(int)> OnClickItem;
  int index = 0;
};

// A reward for each day of the season. Days that were missed can still be signed for, unless the server refuses.
class CelebrationSignInPage : public QXPage {
 public:
  static constexpr auto Intended = "looks:YEAR_ACTIVITY_SIGNIN";  // an invitation
  void DoOpen() override;

 private:
  void SCEnterYearDailySignInFun(const msg::SCEnterYearDailySignIn& reply);
  void SCYearDailySignInFun();
  void SetShowData();
  void OnClickItem(int day);

  Ui<Text> lable{this, "lable"}, ruleText{this, "ruleText"};
  Cell<SignInItem> item{this, "item"};
  int currentSignDay = 0, signDayIdx = 0;
  std::set<int> signedDays;
};
