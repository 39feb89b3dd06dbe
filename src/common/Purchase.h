#pragma once
#include <map>

#include "base/Callback.h"

// The gate in front of every purchase: whether the player can pay and wants to. Where a currency is short, it offers
// what may take its place or the recharge page, or says what is missing.
//   if (co_await Pay(COIN3, price)) Ask(msg::CSBuyItem{.goodIndex = good});
class Payment {
 public:
  explicit Payment(std::shared_ptr<const bool> paid) : paid(std::move(paid)) {}
  bool Done() const { return *paid || paid.use_count() == 1; }  // once no box is left that could still answer
  bool Take() const { return *paid; }

 private:
  std::shared_ptr<const bool> paid;
};
Payment Pay(int itemBaseType, int64_t cost, int itemId = 0);

// What a purchase takes of each currency, by ItemBaseType; none where it can't be paid.
struct ShopCostData {
  std::map<int, int64_t> shopCostDatas = {};

  bool CanPaid() const { return !shopCostDatas.empty(); }
  std::string GetTipMessage() const;  // " Gold*30  Money*70 "
};

namespace CommonMethod {
void BuySomething(int itemBaseType, int64_t totalCost, Callback<void()> send,
                  Callback<void()> afterOpenDiamondShop = {}, int itemId = 0);
ShopCostData GetCostData(int itemBaseType, int64_t totalCost, int itemId = 0);
}
