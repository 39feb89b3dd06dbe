#pragma once
#include "engine/lists/ScrollView.h"
#include "features/recharge/gifts/GiftTab.h"
#include "features/recharge/gifts/GiftTypeData.h"
#include "features/recharge/gifts/MonthPayRewardChange.h"
#include "features/recharge/RechargeGiftItemNew.h"
#include "features/recharge/shop/ChargeTabItem.h"
#include "features/recharge/shop/RechargeItemNew.h"

// Gifts in groups, one group at a time. The usual gifts begin with a page of diamonds.
class RechargeShopNew : public GiftTab {
 public:
  void SelectRechargeSubTab();  // the diamonds, where it has any
  void Open() override;
  void Leave() override { chosen = none; }

 private:
  static constexpr int none = -1;

  void SCPaymentShopList(const msg::SCPaymentShopList& list);
  void SCGetGiftActivityInfo(const msg::SCGetGiftActivityInfo& list);
  void SCGetBIGiftActivityInfo(const msg::SCGetBIGiftActivityInfo& list);
  void OnSCGetMonthPayScore(const msg::SCGetMonthPayScore& score);

  bool IsWanted(bool isFavoured, int group) const;
  void ShowTabs(const std::vector<msg::Ref<msg::ActivityGiftInfo>>& gifts);
  void OnClickGiftItem(int place);
  void ShowChosen();
  void TellFreeGifts() const;

  Cell<RechargeItemNew> rechargeItem{this, "rechargeItem"};
  Cell<RechargeGiftItemNew> giftItem{this, "giftItem"};
  Cell<ChargeTabItem> pageTab{this, "pageTab"};
  Ui<ScrollView> scrollRect{this, "scrollRect"}, giftScrollRect{this, "giftScrollRect"};
  Ui<MonthPayRewardChange> monthPayObj{this, "monthPayObj"};

  std::vector<GiftTypeData> giftTabInfo;
  bool hasDiamonds = false;  // as its first page
  int titleId = 0;           // of the group that the gifts belong to
  int chosen = none;         // page
};
