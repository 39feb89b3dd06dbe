#include "data/player/PlayerCoinData.h"

#include "base/Find.h"
#include "base/Numbers.h"
#include "data/common/ItemStrings.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "framework/events/EventManager.h"
#include "framework/log_config/PlayerSDKNeedData.h"
#include "protocol/common.h"
#include "protocol/player.h"
#include "tables/TableConfig.h"

using enum msg::ItemBaseType;

namespace {
constexpr int64_t highPart = 2147483647;

struct Label {
  int kind, type;
};
// Which amount a number label of a kind shows; the kinds 43 to 52 and 55 to 64 are the twenty spare coins.
constexpr Label labels[] = {{1, DIAMOND},
                            {3, COIN1},
                            {4, COIN2},
                            {5, COIN3},
                            {6, REPUTATION},
                            {9, UNIONCOIN},
                            {10, HERO_SOUL},
                            {11, FASHION},
                            {12, EXCHANGECOIN},
                            {13, TITANIUM_STEEL_COIN},
                            {15, AUTO_CHESS_COIN},
                            {16, YEAR_ACT},
                            {17, YEAR_COIN},
                            {18, YEAR_SILVER},
                            {19, WAR_CHESS_COIN},
                            {21, KRA_ENERGY},
                            {22, KRA_COIN1},
                            {23, KRA_COIN2},
                            {25, HOMELAND_FRIENDVALUE},
                            {26, HOMELAND_CREAM},
                            {27, ULTIMATE_CHALLENGE_ONE},
                            {28, ULTIMATE_CHALLENGE_TWO},
                            {29, HOPELESS_CHALLENGE},
                            {30, UR_SOUL},
                            {31, ATTAINMENT_TREE_COIN},
                            {32, SERVER_CHALLENGE_COIN},
                            {33, UNIONBOUNTYCOIN},
                            {34, IDOLVOTE_COIN},
                            {35, INTEGRALCOIN},
                            {36, NEWWORLD_PERSONBOSS_COIN},
                            {37, TURNTABLE_EXCHANGE_COIN3},
                            {38, UNION_WAR_COIN},
                            {39, ACTION_PICTORIAL_COIN},
                            {40, UNION_SLG_COIN},
                            {41, AUTO_CHESS_COIN_2},
                            {42, FASHION_COIN},
                            {53, MYSTERY_SHOP_COIN1},
                            {54, MYSTERY_SHOP_COIN2}};
}

PlayerCoinData& Coins() { return Me().coin; }

void PlayerCoinData::UpdateCoinValue(int itemBaseType, int64_t value, int id) {
  const bool wide = itemBaseType == COIN2 || itemBaseType == COIN3;
  cacheCoin[itemBaseType] = wide ? value + id * highPart : value;
}

void PlayerCoinData::SetData(const msg::Player& player) {
  cacheCoin[DIAMOND] = static_cast<int32_t>(player.diamond);
  cacheCoin[EXP] = static_cast<int32_t>(player.exp);
  PlayerSDKNeedData::Instance().role.money = static_cast<int32_t>(player.diamond);
}

void PlayerCoinData::SetDollarCoin(int64_t value) {
  dollarCoin = value;
  EventManager::TriggerEvent(CommonEvent::On_DollarCoinChanged);
}

int64_t PlayerCoinData::GetCoinValue(int itemBaseType) const {
  const auto found = cacheCoin.find(itemBaseType);
  return found == cacheCoin.end() ? 0 : found->second;
}
int64_t PlayerCoinData::GetDiamond() const { return GetCoinValue(DIAMOND); }
int64_t PlayerCoinData::GetFixedDiamond() const { return GetCoinValue(COIN1); }
int64_t PlayerCoinData::GetMoney() const { return GetCoinValue(COIN2); }
int64_t PlayerCoinData::GetGold() const { return GetCoinValue(COIN3); }

int64_t PlayerCoinData::GetHaveCoinByType(int type) const {
  return type == EXP ? Me().exp + std::max(Me().extraExp, 0) : GetCoinValue(type);
}

int64_t PlayerCoinData::GetCoin(int kind) const {
  switch (kind) {
    case 7:
      return GetTotalMoney();
    case 8:
      return Me().PlayerFightPoint();
    case 14:
      return Root().GetItemCountById(TableConfig::luckyCardCostItemId, ITEM);
    case 20: {
      const auto cost = CommonMethod::ParseItemBaseOne(TableConfig::limitBuyEquipCost);
      return Root().GetItemCountById(cost.id, cost.type);
    }
    case 100:
      return dollarCoin;
  }
  if (kind >= 43 && kind <= 52) return GetCoinValue(COIN_TEMP_1 + kind - 43);
  if (kind >= 55 && kind <= 64) return GetCoinValue(COIN_TEMP_11 + kind - 55);
  return GetCoinValue(FieldOr(Find(labels, &Label::kind, kind), &Label::type, COIN1));
}
