/*
 * Fills a bar with one cell for each currency that matters in a shop. ShowForCounter and
 * ShowForMall each turn a shop type into a list of currencies and pass it to the private Show,
 * where an empty list means no cells.
 */
#include "features/shops/front/ShopCoins.h"

#include "data/common/Currencies.h"
#include "data/settings/GameUserData.h"
#include "engine/templates/Class.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/Enumerations.h"

static Class<ShopCoin> shopCoinEntry{"ShopCoin"};
static Class<ShopCoins> shopCoinsEntry{"ShopCoins"};

using enum msg::ItemBaseType;

void ShopCoin::Show(int itemBaseType) {
  icon = CommonMethod::GetCoinUIIcon(itemBaseType);
  number->intTypeFlag = itemBaseType;
}

void ShopCoins::Show(const std::vector<int>& types) {
  coin.Show(types, [](ShopCoin& each, int type) { each.Show(type); });
}

void ShopCoins::ShowForCounter(int shopType) {
  if (shopType == msg::ShopType::HEROSOUR) {
    // UR_SOUL joins in only while its switch is on.
    return Show(SwitchManager::Instance().GetSwitchStates("UrcardCombine") ? std::vector<int>{HERO_SOUL, UR_SOUL}
                                                                           : std::vector<int>{HERO_SOUL});
  }
  if (shopType == msg::ShopType::NEW_FASHION_SHOP) {
    return Show(Account().isClassicServer ? std::vector<int>() : std::vector<int>{FASHION_COIN});
  }
  // Every shop without a rule above gets these four.
  Show({COIN2, COIN3, COIN1, DIAMOND});
}

void ShopCoins::ShowForMall(int shopType) {
  static const std::map<int, int> own = {{msg::ShopType::ARENA, REPUTATION},
                                         {msg::ShopType::NEW_INTEGRAL_PINNACLE_SHOP, INTEGRALCOIN},
                                         {msg::ShopType::UNION_BOUNTY_SHOP, UNIONBOUNTYCOIN},
                                         {msg::ShopType::NEW_WP_BOSS_SHOP, NEWWORLD_PERSONBOSS_COIN}};
  const auto found = own.find(shopType);
  // ARENA on a classic server gives REPUTATION; a shop that is not in the map, or another kind of
  // server, gives an empty list.
  Show(Account().isClassicServer && found != own.end() ? std::vector{found->second} : std::vector<int>());
}

// The header declares this instantiation extern, so it has to be defined here for the others to
// link.
template ClassInfo& ClassInfo::Of<ShopCoins>();
