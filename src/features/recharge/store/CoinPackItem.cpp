/*
 * Shows one coin pack and locks its button while a purchase runs. Buy locks the row, asks the
 * player and hands the product to IAPHandler. From then on the state event unlocks it, not the
 * routine.
 */
#include "features/recharge/store/CoinPackItem.h"

#include "features/recharge/Events.h"
#include "features/recharge/store/IAPHandler.h"
#include "framework/events/EventManager.h"
#include "ui/boxes/Confirm.h"

static Class<CoinPackItem> coinPackItemEntry{"CoinPackItem"};

void CoinPackItem::OnCreate() { On(CommonEvent::On_IAPPurchaseStateChanged, &CoinPackItem::OnPurchaseStateChanged); }

void CoinPackItem::SetItem(const StoreProductDetails& info, int picture) {
  productInfo = info;
  if (picture > 0) icon = fmt::format("usd-{}", picture);
  titleText = info.title;
  priceText = info.localizedPrice;
  descriptionText = info.description;
  SetPurchasing(false);
}

Routine CoinPackItem::Buy() {
  // Locked before the question, so a second press cannot open another one.
  SetPurchasing(true);
  // Copied before the wait, during which SetItem may replace productInfo.
  const std::string productId = productInfo.productId;
  const bool agrees = co_await Confirm(
      {.title = "Notification",
       .content = fmt::format("Do you want to purchase {} for {}?", productInfo.title, productInfo.localizedPrice),
       .boxType = BoxType::TwoButtom});
  // IAPHandler has not heard of this purchase, so no event would unlock the row.
  if (!agrees) co_return SetPurchasing(false);
  IAPHandler::Instance().ProcessCoinPackPurchase(productId);
}

void CoinPackItem::SetPurchasing(bool purchasing) {
  buyButton->SetInteractable(!purchasing);
  processingOverlay.SetActive(purchasing);
}

void CoinPackItem::OnPurchaseStateChanged(const std::string& productId, bool isProcessing) {
  // The event names a product, and rows of other products ignore it.
  if (productId == productInfo.productId) SetPurchasing(isProcessing);
}
