/*
 * Three nested parts make up a shop by days: the shop holds groups, a group holds items, and an
 * item holds one good. Data goes down through Init, while a click comes back up through the
 * callback passed along with it. The request to the server is left to the shop.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/recharge/RechargeTab.h"
#include "protocol/recharge.h"
#include "ui/icons/CommonIcon.h"

// One good with its price, VIP level and bought mark; Init can be called again with newer data.
class VipRewardItem : public Component {
 public:
  using Good = msg::Ref<msg::VipOpenServerShopDayItem>;
  void Init(const Good& good, Callback<void(const Good&)> buy);
  const Good& ItemData() const { return itemData; }

 private:
  void OnClickBuyBtn() { onBuy(itemData); }

  Ui<CommonIcon> Icon{this, "Icon"};
  Ui<Text> VipLvText{this, "VipLvText"}, MoneyText{this, "MoneyText"};
  Ui<GroupSpriteKit> MoneyTypeIcon{this, "MoneyTypeIcon"};
  Ui<Node> AlreadyBuyText{this, "AlreadyBuyText"};
  Ui<Button> BuyBtn{this, "BuyBtn", &VipRewardItem::OnClickBuyBtn};
  Good itemData;
  Callback<void(const Good&)> onBuy;
};

class VipRewardItemGroup : public Component {
 public:
  void Init(const msg::VipOpenServerShopGroup& group, Callback<void(const VipRewardItem::Good&)> buy);
  bool RefreshItem(const VipRewardItem::Good& good);  // false: it is another day's

 private:
  void OnClickLockBtn();

  Ui<Text> DayText{this, "DayText"};
  Cell<VipRewardItem> item{this, "item"};
  Ui<Button> LockBG{this, "LockBG", &VipRewardItemGroup::OnClickLockBtn};
  // Kept so that RefreshItem can set up an item anew without asking the shop for it.
  Callback<void(const VipRewardItem::Good&)> onBuy;
};

// What a young server sells to its VIPs, other things on each of its first days.
class VipRewardShop : public RechargeTab {
 public:
  void Open() override;

 private:
  void Init(const msg::SCGetVipOpenServerShop& data);
  void Buy(const VipRewardItem::Good& good) { Run(Pay(good)); }
  Routine Pay(VipRewardItem::Good good);

  Cell<VipRewardItemGroup> group{this, "group"};
};
