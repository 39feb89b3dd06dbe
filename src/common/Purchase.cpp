/*
 * Compares a balance with a price, then sends the purchase, asks to use another currency, offers a
 * recharge or names the shortage. BuySomething is the way in, and Pay wraps it in a flag that a
 * routine can wait for. GetCostData only works out how a price would be split and asks nothing. No
 * balance is changed here; buying is left to `send`.
 */
#include "common/Purchase.h"

#include "common/PageShortcuts.h"
#include "data/common/Currencies.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/StaticData.h"
#include "features/recharge/RechargePageNew.h"
#include "protocol/common.h"
#include "startup/telemetry/ServerDoPointManager.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"

using enum msg::ItemBaseType;

namespace {
struct Purchase {
  int type;
  int64_t cost;
  Callback<void()> send, afterOpenDiamondShop;
  int itemId;
};

// `itemId` counts only for ITEM. FREE_DIAMOND has no balance of its own here and is read as
// DIAMOND.
int64_t Have(int type, int itemId) {
  if (type == ITEM) return Root().GetItemCountById(itemId, ITEM);
  return Coins().GetCoinValue(type == FREE_DIAMOND ? DIAMOND : type);
}
int64_t HaveAnyDiamonds() { return Have(DIAMOND, 0) + Have(COIN1, 0); }

void OpenRecharge() {
  auto* page = PageManager::Exists() ? PageManager::Instance().GetPage<RechargePageNew>() : nullptr;
  // An open recharge page only changes its tab, so no new entry is reported.
  if (page && page->node.Active()) return page->OnTabClick(RechargeEnum::Recharge);
  ServerDoPointManager::Instance().Send(NormalPointStepType::ChargeEntry, "DiamondNotEnough");
  CommonMethod::OpenRechargePageNew(RechargeEnum::Recharge);
}

void OfferRecharge(const Purchase& purchase) {
  // Only the follow-up is kept, not `send`: after a recharge the player has to start the purchase
  // anew.
  const auto answer = IfConfirmed([then = purchase.afterOpenDiamondShop] {
    OpenRecharge();
    then();
  });
  MessageBoxManager::CreateMessageBox({.title = T("NotEnoughDiamond"),
                                       .content = T("shopmall_buyDiamondTip"),
                                       .callback = answer,
                                       .boxType = BoxType::TwoButtom});
}

// Balances may have changed by the time the player answers.
void PayWithDiamonds(const Purchase& purchase) {
  // Convert asks before anyone knows whether both balances together suffice. With a price of 100,
  // 30 COIN1 and 50 DIAMOND make 80, so the recharge is offered after all.
  if (HaveAnyDiamonds() >= purchase.cost) {
    purchase.send();
  } else {
    OfferRecharge(purchase);
  }
}

// Asks whether another currency may take the place, unless the player wanted not to be asked again.
void Convert(const Purchase& purchase, const std::string& title, const std::string& question,
             bool StaticData::Choices::* dontAsk, void (*pay)(const Purchase&)) {
  // The tick skips only the question; `pay` runs as if the player had agreed.
  if (Root().choices.*dontAsk) return pay(purchase);
  // The capture copies the whole purchase, although it came by reference, because the answer comes
  // after this call has returned.
  MessageBoxManager::CreateShopConvertMessageBox(title, question, IfConfirmed([=] { pay(purchase); }),
                                                 [=](bool ticked) { Root().choices.*dontAsk = ticked; });
}

void TellShortage(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

const char* ShortageOf(int type) {
  switch (type) {
    case COIN2: return "coin_notEnough";
    case REPUTATION: return "reputationNotenough";
    case INTEGRALCOIN: return "integralCoinNotEnough";
    case UNIONCOIN: return "unionCionnot";
    default: return "commonnotEnough";
  }
}
}

void CommonMethod::BuySomething(int type, int64_t cost, Callback<void()> send, Callback<void()> afterOpenDiamondShop,
                                int itemId) {
  const Purchase purchase{type, cost, std::move(send), std::move(afterOpenDiamondShop), itemId};
  // An exact balance is enough here, and no box is shown.
  if (Have(type, itemId) >= cost) return purchase.send();
  using Switches = StaticData::Choices;
  switch (type) {
    case DIAMOND:
    case FREE_DIAMOND: return OfferRecharge(purchase);
    case COIN1:
      return Convert(purchase, T("notenoughFixedDiamond"), T("doyouwantToUseDiamond"),
                     &Switches::isMarkedDontShowConvertDiamondTip, PayWithDiamonds);
    case COIN3:
      // The sum is checked before the question, so the agreed purchase is sent without another
      // count. For COIN1 the count follows the answer.
      if (Coins().GetGoldAndMoney() < cost) return TellShortage("gold_notEnough");
      return Convert(purchase, T("gold_notEnough"), T("CointReplaceGold"), &Switches::isMarkedDontShowConvertGoldTip,
                     [](const Purchase& agreed) { agreed.send(); });
    default: return TellShortage(ShortageOf(type));
  }
}

Payment Pay(int itemBaseType, int64_t cost, int itemId) {
  auto paid = std::make_shared<bool>(false);
  // Made before the callback takes the pointer, which leaves `paid` null. If only a shortage is
  // told, the callback is gone on return, so Done() is true at once and Take() false.
  const Payment payment(paid);
  CommonMethod::BuySomething(itemBaseType, cost, [paid = std::move(paid)] { *paid = true; }, {}, itemId);
  return payment;
}

std::string ShopCostData::GetTipMessage() const {
  std::string message;
  for (const auto& [type, amount] : shopCostDatas) {
    // Leaves out the 0 that GetCostData enters for a currency the player has none of.
    if (amount > 0) message += fmt::format(" {}*{} ", CommonMethod::GetCurrencyNameByType(type), amount);
  }
  return message;
}

ShopCostData CommonMethod::GetCostData(int type, int64_t cost, int itemId) {
  const int paidIn = type == FREE_DIAMOND ? DIAMOND : type;
  const int64_t have = Have(type, itemId);
  const auto with = [&](int other, int64_t haveOther) -> ShopCostData {  // the whole balance, and the rest in another
    // Both balances together must exceed the price. For 100, 30 and 80 give a split of 30 and 70,
    // while 30 and 70 give none.
    if (have + haveOther <= cost) return {};
    return {{{type, have}, {other, cost - have}}};
  };
  switch (type) {
    case COIN1: return have >= cost ? ShopCostData{{{COIN1, cost}}} : with(DIAMOND, Have(DIAMOND, 0));
    // An exact COIN3 balance goes on to the split: 100 of 100 gives 100 COIN3 and 0 COIN2 if the
    // player has any COIN2, and none otherwise.
    case COIN3: return have > cost ? ShopCostData{{{COIN3, cost}}} : with(COIN2, Have(COIN2, 0));
    case DIAMOND:
    case FREE_DIAMOND:
    case COIN2:
    case ITEM:
    case REPUTATION:
    case INTEGRALCOIN:
      // An exact balance names no cost: the pages count on it.
      return have > cost ? ShopCostData{{{paidIn, cost}}} : ShopCostData();
    default: return {};
  }
}
