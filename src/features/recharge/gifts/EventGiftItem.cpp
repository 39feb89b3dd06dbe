#include "features/recharge/gifts/EventGiftItem.h"

#include "common/PageShortcuts.h"
#include "data/common/Times.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "features/recharge/Events.h"
#include "features/recharge/gifts/GiftPurchase.h"
#include "features/recharge/PriceText.h"
#include "framework/events/EventManager.h"
#include "startup/telemetry/ServerDoPointManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<EventGiftItem> eventGiftItemEntry{"EventGiftItem"};

void EventGiftItem::OnCreate() { On(CommonEvent::On_Update_DiscountTicket, &EventGiftItem::RefreshDiscountTicketTips); }

void EventGiftItem::Init(const Gift& payment) {
  if (!payment) return;
  ShowOffer(payment, &CommonMethod::GetTimeString2);
  const bool isLimited = gift->buyNumLimitType != msg::GiftBuyNumLimitTypeEnum::NO_LIMIT;
  const bool isSoldOut = GiftPurchase::IsSoldOut(*gift);
  ShowLimit(!isLimited ? ""
            : isSoldOut
                ? T("shop_limit_cantBuy")
                : fmt::format("{}{}", T(GiftPurchase::LimitText(*gift)), gift->limitNum - gift->personalBuyNum));
  redPoint.SetActive(isLimited && !isSoldOut && gift->realPrice == 0);
  ShowDiscountExtraReward();
  RefreshDiscountTicketTips();
}

void EventGiftItem::ShowDiscountExtraReward() {
  const bool isCut = !gift->cutPricesLable.empty();
  lowerObjs.SetActive(isCut);
  oldPriceText.SetActive(isCut || gift->price > gift->realPrice);
  oldPriceText = PriceText(gift->price);
  if (!isCut) return;
  lableDesc = gift->cutPricesLable;
  discountBG.SetActive(false);
}

void EventGiftItem::RefreshDiscountTicketTips() {
  discountTicketTips.SetActive(gift && CommonMethod::CanUseDiscountTicket(*gift));
}

void EventGiftItem::OnBuy() {
  if (gift && GiftPurchase::CheckLimits(*gift)) Run(BuyAfterQuestion());
}

Routine EventGiftItem::BuyAfterQuestion() {
  const bool asks = Account().isClassicServer && CheckNeedShipConfire();
  if (asks &&
      !co_await Confirm(
          {.title = T("ShipConfirmTitle"), .content = T("ShipConfirmContent"), .boxType = BoxType::TwoButtom})) {
    co_return;
  }
  OnBuyHandle();
}

bool EventGiftItem::CheckNeedShipConfire() const {
  return !gift->rewards.empty() &&
         std::ranges::all_of(gift->rewards, [](const auto& reward) { return Role().CheckIsShipAndHave(reward->id); });
}

void EventGiftItem::OnBuyHandle() {
  using enum msg::GiftCostTypeEnum;
  ServerDoPointManager::Instance().SendDoPointSoctet(NormalPointStepType::OpenGiftRecharge);
  if (gift->costType == RMB) PayWithMoney();
  if (gift->costType == COLOR_DIAMOND || gift->costType == BLUE_DIAMOND) GiftPurchase::PayWithDiamonds(*gift);
}

void EventGiftItem::PayWithMoney() { EventManager::TriggerEvent(CommonEvent::On_CheckDiscountTicket, gift); }
