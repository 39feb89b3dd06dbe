/*
 * Keeps what the server last said about the player's own shop and their purchases, and checks a
 * wanted shop name. Replies with a whole shop replace the stored one, while others change only the
 * funds, one order or the counts. A change of funds or name is also announced as an event.
 */
#include "features/trade/player_shop/TradeNetDataManager.h"

#include "base/Text.h"
#include "data/common/Texts.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "features/trade/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "tables/TableTradeConfig.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"

using namespace CommonEvent;

static const LoginDataEntry<TradeNetDataManager> tradeNetDataManagerEntry;

void TradeNetDataManager::Listen() {
  const auto keep = [this](const auto& reply) {
    // A reply without a shop leaves the last known one in place.
    if (!reply.shopInfo) return;
    shopInfo = *reply.shopInfo;
    // Goods without an item are dropped, so readers of the list find one in each entry; the reset
    // handler below checks for it too.
    std::erase_if(shopInfo.itemList, [](const auto& goods) { return !goods->item; });
  };
  // Each handler takes a copy of keep, which is a local and ends with Listen.
  On([=](const msg::SCGetShopInfo& reply) { keep(reply); });
  On([=](const msg::SCSetUpShop& reply) { keep(reply); });
  On([=](const msg::SCUnlockShopPostion& reply) { keep(reply); });
  On([=](const msg::SCSellItem& reply) { keep(reply); });
  On([=](const msg::SCTakeOutSellItem& reply) { keep(reply); });
  On([this](const msg::SCPutIntoShopMoney& reply) { SetFunds(reply.shopMoney, reply.canGetOutMoney); });
  On([this](const msg::SCGetOutShopMoney& reply) { SetFunds(reply.shopMoney, reply.canGetOutMoney); });
  On([this](const msg::SCPlayShopCommodityReset& reply) {
    for (auto& goods : shopInfo.itemList)
      if (reply.itemInfo && reply.itemInfo->item && goods->orderId == reply.itemInfo->orderId) goods = reply.itemInfo;
  });
  On([this](const msg::SCGetPlayerShopBuyCount& reply) {
    buyMaxCount = reply.maxBuyCount;
    curBuyCount = reply.currentBuyCount;
  });
  // The reply to this request reaches the handler above and updates the counts.
  On([](const msg::SCPlayerShopBuyItem&) { Tell(msg::CSGetPlayerShopBuyCount{}); });
}

void TradeNetDataManager::SetFunds(int money, int64_t canGetOutMoney) {
  shopInfo.money = money;
  shopInfo.shopCanGetOutMoney = canGetOutMoney;
  // Comes last, so that listeners find both amounts already changed.
  EventManager::TriggerEvent(ON_PlayerShop_MoneyChanged, int64_t{money});
}

void TradeNetDataManager::SetName(const std::string& name) {
  shopInfo.shopName = name;
  EventManager::TriggerEvent(ON_PlayerShop_NameChanged, name);
}

// Checks in a fixed order and tells only the first thing that is wrong. Lengths of 4 and 10 both
// pass, and so does having exactly the cost.
bool TradeNetDataManager::JudgeShopName(const std::string& name, bool isCreateShop) {
  constexpr int shortest = 4, longest = 10;
  const int length = CommonMethod::GetStrBytesLength(name);
  const int cost = isCreateShop ? TableTradeConfig::PlayerShopCreateCost : TableTradeConfig::PlayerShopChangeNameCost;
  if (name.empty()) {
    Tip(T("PlayerShopCreateShopNameLimit"));
  } else if (Me().level < TableTradeConfig::PlayerShopCreateLevel) {
    Tip(T("PlayerShopCreateShopLevelLimit", int{TableTradeConfig::PlayerShopCreateLevel}));
  } else if (length < shortest || length > longest) {
    Tip(T("PlayerShopCreateShopLength"));
  } else if (Coins().GetGoldAndMoney() < cost) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("gold_notEnough");
  } else {
    return true;
  }
  return false;
}
