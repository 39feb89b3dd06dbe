#pragma once
#include "features/welfare/ActivityPage.h"
#include "features/welfare/AwardListTab.h"
#include "ui/icons/CoinDisplay.h"

// Recharging on several days in a row, as a page. Each day may have a cheap offer too, for who has recharged.
class ContinuousRechargePage : public ActivityPage {
 public:
  ContinuousRechargePage() : ActivityPage(msg::ActivityType::ContinuousPay) {}
  void DoOpen() override;
  void OnGetActivityDetail(const msg::ActivityDetail& detail) override;

 private:
  void SetGifts(const msg::Ref<msg::AttachActivityInfo>& attach);
  void ShowGiftState(int state);
  void SCBuyDiscountGoods(const msg::SCBuyDiscountGoods& reply);
  void OnBuyGift() { Run(BuyGift()); }
  Routine BuyGift();

  Cell<RechargeAward> demoItem{this, "demoItem"};
  Ui<Text> dayLeft{this, "dayLeft"}, dayRight{this, "dayRight"};  // come to, paid or not, of how many
  Ui<ActivityAwardCell> ultimate{this, "ultimate"};
  Ui<Node> giftcontent{this, "giftcontent"};
  Ui<CommonIconCreateTools> giftParent{this, "giftParent"};
  Ui<CoinDisplay> giftPrice{this, "giftPrice"};
  Ui<RewardMarks> giftMarks{this, "giftMarks", &ContinuousRechargePage::OnBuyGift};
  msg::ItemBase costItem;
  int64_t activityAwardId = 0;  // today's
};
