/*
 * Shows goods for VIPs grouped by day and handles buying one. The server's message fills the
 * groups and each group fills its items; the buy callback is handed down the same way, so a click
 * on an item ends in VipRewardShop::Pay. After a purchase the server's answer holds the item's new
 * state, and that item alone is drawn again.
 */
#include "features/shops/vip/VipRewardShop.h"

#include "common/Purchase.h"
#include "data/common/Currencies.h"
#include "features/rewards/ShowReceived.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<VipRewardItem> vipRewardItemEntry{"VipRewardItem"};
static Class<VipRewardItemGroup> vipRewardItemGroupEntry{"VipRewardItemGroup"};
static Class<VipRewardShop> vipRewardShopEntry{"VipRewardShop"};

void VipRewardItem::Init(const Good& good, Callback<void(const Good&)> buy) {
  itemData = good;
  onBuy = std::move(buy);
  Icon.SetActive(!good->reward.empty());
  // The first reward stands for the whole good.
  if (!good->reward.empty()) Icon = *good->reward[0];
  VipLvText = fmt::format("LV.{}", int{good->limitVipLv});
  MoneyText = fmt::format("{}", double{good->needMoney});
  MoneyTypeIcon = CommonMethod::GetCoinUIIcon(good->moneyType);
  AlreadyBuyText.SetActive(good->isBuy);
  BuyBtn.SetActive(!good->isBuy);
}

void VipRewardItemGroup::Init(const msg::VipOpenServerShopGroup& group,
                              Callback<void(const VipRewardItem::Good&)> buy) {
  onBuy = std::move(buy);
  LockBG.SetActive(group.lock);
  const int day = group.day;
  DayText = T("Activity_DayNum", day < 100 ? fmt::to_string(day) : "");  // there is room for two digits
  item.Show(group.dayItem, [this](VipRewardItem& each, const auto& good) { each.Init(good, onBuy); });
}

void VipRewardItemGroup::OnClickLockBtn() { Tip(T("notopenyield")); }

bool VipRewardItemGroup::RefreshItem(const VipRewardItem::Good& good) {
  for (VipRewardItem* each : item.Shown()) {
    // Goods are matched by rewardID; the stored onBuy goes in again because Init replaces the
    // callback too.
    if (each->ItemData()->rewardID != good->rewardID) continue;
    each->Init(good, onBuy);
    return true;
  }
  return false;
}

void VipRewardShop::Open() {
  On(&VipRewardShop::Init);
  SlideIn();
}

void VipRewardShop::Init(const msg::SCGetVipOpenServerShop& data) {
  group.Show(data.shopGroup,
             [this](VipRewardItemGroup& day, const auto& shown) { day.Init(*shown, {this, &VipRewardShop::Buy}); });
}

// Takes the good by value, because the coroutine waits twice and a reference from the click may be
// gone by then.
Routine VipRewardShop::Pay(VipRewardItem::Good good) {
  if (!co_await ::Pay(good->moneyType, ToInt<int64_t>(good->needMoney))) co_return;
  const auto reply = co_await Ask(msg::CSBuyVipOpenServerItem{.rewardID = good->rewardID});
  // Without an answer, or an item in it, nothing is marked as bought and no reward is shown.
  if (!reply || !reply->dayItem) co_return;
  for (VipRewardItemGroup* day : group.Shown()) {
    if (day->RefreshItem(reply->dayItem)) break;
  }
  ShowReceived(reply->reward);
}
