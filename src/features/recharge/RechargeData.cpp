/*
 * Carries purchases from request to report. A charge goes out as a payment id, comes back as an
 * order, and is passed to the platform's SDK; a gift is bought by a message that an event sets
 * off. What is being bought waits in two separate slots, one for the charge and one for the gift,
 * and is logged when the server confirms it. A slot therefore has to be filled before its request
 * is sent.
 */
#include "features/recharge/RechargeData.h"

#include <nlohmann/json.hpp>

#include "data/player/PlayerData.h"
#include "features/home_land/Events.h"
#include "features/recharge/Events.h"
#include "features/recharge/PriceText.h"
#include "features/rewards/ShowReceived.h"
#include "framework/events/EventManager.h"
#include "framework/log/AppEventTracker.h"
#include "network/Talk.h"
#include "platform/PlatformSDK.h"
#include "protocol/gift.h"
#include "protocol/recharge.h"
#include "ui/GlobalLazyMessageManager.h"

static const LoginDataEntry<RechargeData> rechargeDataEntry;

static void PayByChannel(const msg::SCSDKRecharge& order) {
  const nlohmann::ordered_json appData{{"orderId", order.orderId},         {"serverId", order.serverId},
                                       {"playerId", Me().playerId},        {"payDiamond", order.payDiamond},
                                       {"freeDiamond", order.freeDiamond}, {"ip", order.ip}};
  // The replace handler puts a substitute character in place of invalid UTF-8, where dump would
  // otherwise throw.
  PlatformSDK::GenerateOrder({{"appData", appData.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace)},
                              {"productName", order.payName},
                              {"productId", order.paymentId},
                              {"productPrice", PriceText(order.needMoney)},
                              {"currency_type", order.moneyType},
                              {"productNum", "1"},
                              {"noticeUrl", order.payUrl},
                              {"sign", order.sign}});
}

void RechargeData::Pending::Report(const char* contentType) {
  // Empties the slot before logging, so a second confirmation finds no id and reports nothing.
  const Pending bought = std::exchange(*this, {});
  if (!bought.id.empty()) AppEventTracker::LogPurchase(bought.id, contentType, bought.money);
}

void RechargeData::Listen() {
  On(&RechargeData::SCSDKRecharge);
  On(&RechargeData::SCBuyGiftActivity);
  On(&RechargeData::SCPayRechargeSuccess);
  On(CommonEvent::On_SendGiftBuyMsg, &RechargeData::SendBuyMsg);
}

bool RechargeData::IsDollarCost(int costType) {
  return costType == msg::GiftCostTypeEnum::RMB || costType == msg::GiftCostTypeEnum::DOLLAR;
}

void RechargeData::SendChargeMsg(const std::string& paymentId) { Ask(msg::CSSDKRecharge{.paymentId = paymentId}); }

void RechargeData::SCSDKRecharge(const msg::SCSDKRecharge& order) {
  if (Me().isOpenCharge) return PayByChannel(order);
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip("chargeNotOpen");
  // The order is not paid, so its charge must not be reported with a later success.
  charge = {};
}

void RechargeData::SetPendingGift(int64_t giftId, double realPrice, bool isDollarCost) {
  // A gift bought with game currency clears the slot, which keeps it out of the purchase log.
  gift = isDollarCost ? Pending{std::to_string(giftId), realPrice} : Pending{};
}

void RechargeData::SendBuyMsg(int64_t giftId, int giftType) {
  // A price noted for another gift is dropped: with "12" waiting, buying gift 15 reports nothing,
  // while buying 12 keeps its price.
  if (gift.id != std::to_string(giftId)) gift = {};
  Tell(msg::CSBuyGiftActivity{.giftId = giftId, .giftType = giftType});
}

void RechargeData::SCBuyGiftActivity(const msg::SCBuyGiftActivity& bought) {
  EventManager::TriggerEvent(CommonEvent::On_RefreshRechargePage);
  gift.Report(AppEventTracker::ContentTypeGift);
  ShowReceived(bought.rewards);
}

// The pages show the diamonds.
void RechargeData::SCPayRechargeSuccess(const msg::SCPayRechargeSuccess&) {
  charge.Report(AppEventTracker::ContentTypeRecharge);
}
