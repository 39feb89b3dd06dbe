#pragma once
#include "data/LoginData.h"

namespace msg {
struct SCBuyGiftActivity;
struct SCPayRechargeSuccess;
struct SCSDKRecharge;
}

// What is bought with real money by way of the distributor's channel: the game server writes an order, the channel has
// it paid, and the server tells what it brought. Gifts of every currency are bought here too:
//   EventManager::TriggerEvent(CommonEvent::On_SendGiftBuyMsg, gift->giftId, gift->giftType);
class RechargeData : public LoginData {
 public:
  static RechargeData& Instance() { return Data<RechargeData>(); }
  void Listen() override;

  static bool IsDollarCost(int costType);  // real money, whatever its currency
  void SendChargeMsg(const std::string& paymentId);

  // What is reported as bought once the server says so. The last one counts.
  void SetPendingCharge(std::string paymentId, double needMoney) { charge = {std::move(paymentId), needMoney}; }
  void SetPendingGift(int64_t giftId, double realPrice, bool isDollarCost);

 private:
  struct Pending {
    std::string id{};
    double money = 0;
    void Report(const char* contentType);
  };

  void SCSDKRecharge(const msg::SCSDKRecharge& order);
  void SendBuyMsg(int64_t giftId, int giftType);
  void SCBuyGiftActivity(const msg::SCBuyGiftActivity& bought);
  void SCPayRechargeSuccess(const msg::SCPayRechargeSuccess& paid);

  Pending charge, gift;
};
