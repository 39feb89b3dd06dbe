#include "features/recharge/gifts/GiftCell.h"

#include "features/recharge/gifts/GiftPurchase.h"
#include "features/recharge/gifts/RechargeGiftBuyPage.h"
#include "features/recharge/PriceText.h"
#include "framework/time/ServerTimerTool.h"
#include "startup/telemetry/ServerDoPointManager.h"

using enum msg::GiftLabelTypeEnum;

void GiftCell::ShowOffer(const Gift& offer, TimeLeftLabel::Wording timeLeft) {
  gift = offer;
  const bool ends = gift->endTime > 0;
  timeLimitBG.SetActive(ends);
  timeLimitText->Stop();
  if (ends) {
    timeLimitText->CountTo(gift->endTime, [timeLeft = std::move(timeLeft)](TimeSpan left) {
      return left > TimeSpan() ? T("GiftTimeLimit") + " " + timeLeft(left) : T("giftExpired");
    });
  }
  SetGiftLabel();
  giftName = gift->giftName;
  moneyText = PriceText(gift->realPrice);
  moneyIcon = GiftPurchase::CurrencyIcon(gift->costType);
  goodsIconTextureKit = gift->icon;
}

void GiftCell::SetGiftLabel() {
  const int label = gift->labelType;
  const bool isFestive = label > SPECIAL;
  discountBG.SetActive(label != NONE);
  discountText.SetActive(!isFestive);
  discountKit.SetActive(isFestive);
  if (label == HOT_SALE) discountText = T("hotsale");
  if (label == DISCOUNT) discountText = T("Discount", 100 - gift->discount);
  if (label == SPECIAL) discountText = T("specialSail");
  if (isFestive) discountKit = fmt::format("gift_lable_type_{}", label);
}

void GiftCell::ShowLimit(const std::string& text) {
  buyNum.SetActive(!text.empty());
  buyNum = text;
}

// Where an offer has no end, only its kind says that it can be late.
bool GiftCell::IsLate() const {
  return gift->giftPageType == msg::GiftPageType::TIME_LIMIT && gift->endTime <= ServerTimerTool::CurrentUTCJavaTime();
}

void GiftCell::OnClickGift() {
  if (!gift) return;
  ServerDoPointManager::Instance().SendDoPointSoctet(NormalPointStepType::OpenGiftPage);
  if (IsLate()) return Tip(T("giftExpired"));
  OpenPage<RechargeGiftBuyPage>(gift);
}
