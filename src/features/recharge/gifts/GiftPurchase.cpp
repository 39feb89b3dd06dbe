#include "features/recharge/gifts/GiftPurchase.h"

#include "base/Numbers.h"
#include "common/Purchase.h"
#include "features/home_land/Events.h"
#include "features/recharge/RechargeData.h"
#include "framework/events/EventManager.h"
#include "framework/log/AppEventTracker.h"
#include "protocol/gift.h"
#include "startup/telemetry/ServerDoPointManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

using enum msg::GiftBuyNumLimitTypeEnum;
using enum msg::GiftCostTypeEnum;

static const char* ReachedLimit(const msg::ActivityGiftInfo& gift) {
  if (gift.buyNumLimitType == NO_LIMIT) return nullptr;
  if (gift.personalBuyNum >= gift.limitNum) return "personBuyLimit";
  return gift.buyNumLimitType == SERVER && gift.serverBuyNum >= gift.serverLimitNum ? "serverBuyLimit" : nullptr;
}

bool GiftPurchase::IsSoldOut(const msg::ActivityGiftInfo& gift) { return ReachedLimit(gift); }

bool GiftPurchase::CheckLimits(const msg::ActivityGiftInfo& gift) {
  const char* limit = ReachedLimit(gift);
  if (limit) Tip(T(limit));
  return !limit;
}

std::string_view GiftPurchase::LimitText(const msg::ActivityGiftInfo& gift, std::string_view forLife) {
  switch (gift.refreshType) {
    case msg::GiftRefreshType::ON_REFRESH: return forLife;
    case msg::GiftRefreshType::DAILY: return "shop_limit_daliy";
    case msg::GiftRefreshType::WEEKLY: return "shop_limit_weekly";
    case msg::GiftRefreshType::MONTHLY: return "shop_limit_monthly";
    default: return "";
  }
}

std::string_view GiftPurchase::CurrencyIcon(int costType) {
  if (costType == COLOR_DIAMOND) return "UI_icon_zuanshi";
  if (costType == BLUE_DIAMOND) return "UI_icon_bangzuan";
  return "UI_huodong_chongzhi_word_yuan";
}

void GiftPurchase::Send(const msg::ActivityGiftInfo& gift) {
  EventManager::TriggerEvent(CommonEvent::On_SendGiftBuyMsg, gift.giftId, gift.giftType);
}

void GiftPurchase::PayWithDiamonds(const msg::ActivityGiftInfo& gift, Callback<void()> afterOpenDiamondShop) {
  const int currency = gift.costType == COLOR_DIAMOND ? msg::ItemBaseType::DIAMOND : msg::ItemBaseType::COIN3;
  CommonMethod::BuySomething(
      currency, ToInt<int64_t>(gift.realPrice), [gift] { Send(gift); }, std::move(afterOpenDiamondShop));
}

void GiftPurchase::Buy(const msg::ActivityGiftInfo& gift, Callback<void()> afterOpenDiamondShop) {
  if (!CheckLimits(gift)) return;
  ServerDoPointManager::Instance().SendDoPointSoctet(NormalPointStepType::OpenGiftRecharge);
  const bool isDollar = RechargeData::IsDollarCost(gift.costType);
  RechargeData::Instance().SetPendingGift(gift.giftId, gift.realPrice, isDollar);
  if (isDollar) {
    AppEventTracker::LogInitiatedCheckout(std::to_string(gift.giftId), AppEventTracker::ContentTypeGift,
                                          gift.realPrice);
  }
  if (gift.costType == RMB) Send(gift);
  if (gift.costType == COLOR_DIAMOND || gift.costType == BLUE_DIAMOND) {
    PayWithDiamonds(gift, std::move(afterOpenDiamondShop));
  }
}
