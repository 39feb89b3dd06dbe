#pragma once
#include "features/welfare/ActivitySubContent.h"
#include "features/welfare/DayMark.h"
#include "ui/icons/CommonIconCreateTools.h"

class NewOpenServerActivityRewardItem : public DayMark {
 public:
  Callback<void()> onPress;

 private:
  void Press() { onPress(); }
  Ui<Button> day{this, "day", &NewOpenServerActivityRewardItem::Press};
};

// A gift a day in the server's first days, for who has bought the sail pack or, in the other activity, anything.
class NewOpenServerActivity : public ActivitySubContent {
 public:
  void Register() override;

 private:
  enum class Today { NotBought, CanGet, Got };

  template <class Info>
  void RefreshData(const Info& info, bool isPay);
  void Receive(const std::vector<msg::Ref<msg::ItemBase>>& resources, int rewardDay);
  void Show(Today state);
  void BtnClick();
  void OnClickDay(int which) const;
  bool IsSailGift() const { return welfareType == msg::ActivityType::QXSailGift; }

  Ui<Button> btn{this, "btn", &NewOpenServerActivity::BtnClick};
  Cell<NewOpenServerActivityRewardItem> rewardFlag{this, "rewardFlag"};
  Ui<CommonIconCreateTools> rewardList{this, "rewardList"};
  Today today = Today::NotBought;
  int day = 0, dayNum = 0;
};
