/*
 * Shows one diamond product and runs its purchase, from the press through the player's consent to
 * RechargeData. SetItem has to come first, since Buy ends at once while there is no item.
 */
#include "features/recharge/shop/RechargeItemNew.h"

#include "features/recharge/PriceText.h"
#include "features/recharge/RechargeData.h"
#include "framework/log/AppEventTracker.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<RechargeItemNew> rechargeItemNewEntry{"RechargeItemNew"};

void RechargeItemNew::SetItem(const msg::Ref<msg::PaymentShop>& product) {
  item = product;
  diamonText = item->payDiamond;
  priceText = PriceText(item->needMoney);
  goodsIconTextureKit = item->icon;
  // The bonus marks need a first reward above zero that was not received yet.
  const bool hasBonus = !item->receiveFirstReward && item->firstReward > 0;
  doubleBG.SetActive(hasBonus);
  DiamondTips.SetActive(hasBonus);
  freeDiamondNumText = T("FreeDiamondNumText", item->firstReward);
}

Routine RechargeItemNew::Buy() {
  // Held across the wait below, as SetItem may give this row another product meanwhile.
  const auto product = item;
  if (!product) co_return;
  // Logged before the question, so purchases that are then declined count too.
  AppEventTracker::LogInitiatedCheckout(product->paymentId, AppEventTracker::ContentTypeRecharge, product->needMoney);
  const bool agrees = co_await Confirm({.title = "Notice",
                                        .content = fmt::format("Do you want to purchase {} for ${}?",
                                                               product->paymentName, PriceText(product->needMoney)),
                                        .boxType = BoxType::TwoButtom});
  if (!agrees) co_return;
  RechargeData::Instance().SetPendingCharge(product->paymentId, product->needMoney);
  RechargeData::Instance().SendChargeMsg(product->paymentId);
}
