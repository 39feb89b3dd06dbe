/*
 * Shows one gift pack in a pop-up and starts its purchase. DoOpen takes the gift from the page's
 * parameters and fills in the texts and the rewards. After that the gift lists from the server go
 * through Update, which swaps in the newer copy of the gift or closes the page. The buy button
 * leaves the payment to GiftPurchase.
 */
#include "features/recharge/gifts/RechargeGiftBuyPage.h"

#include "base/Find.h"
#include "features/recharge/gifts/GiftPurchase.h"
#include "features/recharge/PriceText.h"
#include "features/recharge/RechargeData.h"
#include "local_servers/state/Things.h"

using enum msg::GiftBuyNumLimitTypeEnum;

static PageClass<RechargeGiftBuyPage> rechargeGiftBuyPageEntry{"RechargeGiftBuyPage", PopUp};

RechargeGiftBuyPage::Parameter RechargeGiftBuyPage::Sample() {
  return msg::ActivityGiftInfo{.giftId = 9103,
                               .giftType = msg::GiftType::PERMANENT,
                               .buyNumLimitType = PERSONAL,
                               .limitNum = 2,
                               .price = 30,
                               .realPrice = 24.99,
                               .discount = 80,
                               .labelType = msg::GiftLabelTypeEnum::DISCOUNT,
                               .endTime = sample::InHours(20),
                               .rewards = sample::Rewards(3, 5),
                               .icon = "gift_stew",
                               .giftName = "Cook's delight",
                               .refreshType = msg::GiftRefreshType::WEEKLY};
}

void RechargeGiftBuyPage::DoOpen() {
  QXPage::DoOpen();
  On([this](const msg::SCGetGiftActivityInfo& list) { Update(list.gifts); });
  On([this](const msg::SCGetBIGiftActivityInfo& list) { Update(list.gifts); });
  giftInfo = Params().GetOr(Parameter());
  // Opened without a gift, the page stays empty; Update and OnBuy check for this too.
  if (!giftInfo) return;
  SetPageInfo();
  itemPref.Show(giftInfo->rewards, [](RechargeGiftRewardItem& row, const auto& reward) { row.SetItem(*reward); });
}

// Diamonds are paid in whole ones.
void RechargeGiftBuyPage::SetPageInfo() {
  giftName = giftInfo->giftName;
  limitType.SetActive(giftInfo->buyNumLimitType != NO_LIMIT);
  limitType = Limit();
  moneyIcon = GiftPurchase::CurrencyIcon(giftInfo->costType);
  // The old price shows only where it differs from the real one, as 30 and 24.99 do in the sample.
  orgPrice.SetActive(giftInfo->price != giftInfo->realPrice);
  orgPrice = PriceText(giftInfo->price);
  const bool isDollar = RechargeData::IsDollarCost(giftInfo->costType);
  // A price of 24.99 stays so in dollars but becomes 24 otherwise, as trunc drops the fraction.
  realPrice = PriceText(isDollar ? giftInfo->realPrice : std::trunc(giftInfo->realPrice));
}

// Tells how many are left out of the limit: 40 sold of 100 on the server gives 60/100. A server
// limit uses the server's count, the others this player's own.
std::string RechargeGiftBuyPage::Limit() const {
  const auto line = [](std::string_view key, int left, int limit) {
    return fmt::format("{} <color=#ba3901>{}</color>/{}", T(key), left, limit);
  };
  if (giftInfo->buyNumLimitType == SERVER) {
    return line("buyLimit", giftInfo->serverLimitNum - giftInfo->serverBuyNum, giftInfo->serverLimitNum);
  }
  return line(GiftPurchase::LimitText(*giftInfo, "buyLimit"), giftInfo->limitNum - giftInfo->personalBuyNum,
              giftInfo->limitNum);
}

// The list comes anew after each purchase.
void RechargeGiftBuyPage::Update(const std::vector<msg::Ref<msg::ActivityGiftInfo>>& gifts) {
  if (!giftInfo) return;
  using Offer = msg::ActivityGiftInfo;
  // Id and type must both match for it to be the same gift.
  const auto now = Find(gifts, &Offer::giftId, giftInfo->giftId, &Offer::giftType, giftInfo->giftType);
  if (!now) return Close();
  giftInfo = now;
  SetPageInfo();
}

void RechargeGiftBuyPage::OnBuy() {
  // Close is handed on as the afterOpenDiamondShop callback, not as a sign that the purchase is
  // done.
  if (giftInfo) GiftPurchase::Buy(*giftInfo, {this, &RechargeGiftBuyPage::Close});
}
