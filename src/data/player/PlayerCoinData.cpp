#include "data/player/PlayerCoinData.h"

#include "base/Find.h"
#include "base/Numbers.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/events/EventManager.h"
#include "protocol/common.h"
#include "protocol/player.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

using enum msg::ItemBaseType;

namespace {
constexpr int64_t highPart = 2147483647;

struct Label {
  CoinType kind;
  int type;
};
constexpr Label labels[] = {{CoinType::ZuanShi, DIAMOND},
                            {CoinType::BangZuan, COIN1},
                            {CoinType::JingBi, COIN2},
                            {CoinType::JingKuai, COIN3},
                            {CoinType::ShengWang, REPUTATION},
                            {CoinType::UnionContribution, UNIONCOIN},
                            {CoinType::JinHung, HERO_SOUL},
                            {CoinType::Fashion, FASHION},
                            {CoinType::EXCHANGECOIN, EXCHANGECOIN},
                            {CoinType::TITANIUM_STEEL_COIN, TITANIUM_STEEL_COIN},
                            {CoinType::AUTOCHESSCOIN, AUTO_CHESS_COIN},
                            {CoinType::YEAR_ACT, YEAR_ACT},
                            {CoinType::YEAR_COIN, YEAR_COIN},
                            {CoinType::YEAR_SILVER, YEAR_SILVER},
                            {CoinType::WarChessCoin, WAR_CHESS_COIN},
                            {CoinType::KRA_ENERGY, KRA_ENERGY},
                            {CoinType::KRA_COIN1, KRA_COIN1},
                            {CoinType::KRA_COIN2, KRA_COIN2},
                            {CoinType::HOME_LAND_FRIEND_COIN, HOMELAND_FRIENDVALUE},
                            {CoinType::HOME_LAND_CREAM, HOMELAND_CREAM},
                            {CoinType::UltimateChallengeCoin1, ULTIMATE_CHALLENGE_ONE},
                            {CoinType::UltimateChallengeCoin2, ULTIMATE_CHALLENGE_TWO},
                            {CoinType::HopelessCoin, HOPELESS_CHALLENGE},
                            {CoinType::UrJinHun, UR_SOUL},
                            {CoinType::ATTAINMENT, ATTAINMENT_TREE_COIN},
                            {CoinType::SERVERCHALLENGE, SERVER_CHALLENGE_COIN},
                            {CoinType::UnionBounty, UNIONBOUNTYCOIN},
                            {CoinType::IdolVoteCoin, IDOLVOTE_COIN},
                            {CoinType::LadderCoin, INTEGRALCOIN},
                            {CoinType::NewWorldPersonBossCoin, NEWWORLD_PERSONBOSS_COIN},
                            {CoinType::EXCHANGECOIN_3, TURNTABLE_EXCHANGE_COIN3},
                            {CoinType::UnionWar, UNION_WAR_COIN},
                            {CoinType::HeroActionPictorial, ACTION_PICTORIAL_COIN},
                            {CoinType::UnionSLGIcon, UNION_SLG_COIN},
                            {CoinType::AUTOCHESSCOIN2, AUTO_CHESS_COIN_2},
                            {CoinType::FASHION_COIN, FASHION_COIN},
                            {CoinType::MYSTERY_SHOP_COIN1, MYSTERY_SHOP_COIN1},
                            {CoinType::MYSTERY_SHOP_COIN2, MYSTERY_SHOP_COIN2}};

int ItemBaseTypeOf(CoinType kind) {
  // The twenty spare coins follow each other in two runs of ten.
  for (const Label first : {Label{CoinType::COIN_TEMP_1, COIN_TEMP_1}, Label{CoinType::COIN_TEMP_11, COIN_TEMP_11}}) {
    const int place = static_cast<int>(kind) - static_cast<int>(first.kind);
    if (place >= 0 && place < 10) return first.type + place;
  }
  return FieldOr(Find(labels, &Label::kind, kind), &Label::type, COIN1);
}
}

PlayerCoinData& Coins() { return Me().coin; }

void PlayerCoinData::UpdateCoinValue(int itemBaseType, int64_t value, int id) {
  const bool wide = itemBaseType == COIN2 || itemBaseType == COIN3;
  cacheCoin[itemBaseType] = wide ? value + id * highPart : value;
}

void PlayerCoinData::SetData(const msg::Player& player) {
  cacheCoin[DIAMOND] = static_cast<int32_t>(player.diamond);
  cacheCoin[EXP] = player.exp;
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
  return type == EXP ? Me().exp + std::max<int64_t>(Me().extraExp, 0) : GetCoinValue(type);
}

int64_t PlayerCoinData::GetCoin(CoinType kind) const {
  switch (kind) {
    case CoinType::JinDai: return GetTotalMoney();
    case CoinType::FightPower: return Me().PlayerFightPoint();
    case CoinType::Lucky_Card: return Root().GetItemCountById(TableConfig::luckyCardCostItemId, ITEM);
    case CoinType::TimeBuyEquipCoin: {
      const auto cost = CommonMethod::ParseItemBaseOne(TableConfig::limitBuyEquipCost);
      return Root().GetItemCountById(cost.id, cost.type);
    }
    case CoinType::DollarCoin: return dollarCoin;
    default: return GetCoinValue(ItemBaseTypeOf(kind));
  }
}
