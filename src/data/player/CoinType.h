#pragma once

// What a label of the top bar counts. Templates hold these numbers.
// clang-format off
enum class CoinType {
  ZuanShi = 1, BangZuan = 3, JingBi, JingKuai, ShengWang, JinDai, FightPower, UnionContribution, JinHung, Fashion,
  EXCHANGECOIN, TITANIUM_STEEL_COIN, Lucky_Card, AUTOCHESSCOIN, YEAR_ACT, YEAR_COIN, YEAR_SILVER, WarChessCoin,
  TimeBuyEquipCoin = 20, KRA_ENERGY, KRA_COIN1, KRA_COIN2, NEW_LADDER_COIN, HOME_LAND_FRIEND_COIN, HOME_LAND_CREAM,
  UltimateChallengeCoin1, UltimateChallengeCoin2, HopelessCoin,
  UrJinHun = 30, ATTAINMENT, SERVERCHALLENGE, UnionBounty, IdolVoteCoin, LadderCoin, NewWorldPersonBossCoin,
  EXCHANGECOIN_3, UnionWar, HeroActionPictorial, UnionSLGIcon, AUTOCHESSCOIN2, FASHION_COIN,
  COIN_TEMP_1 = 43, COIN_TEMP_2, COIN_TEMP_3, COIN_TEMP_4, COIN_TEMP_5, COIN_TEMP_6, COIN_TEMP_7, COIN_TEMP_8,
  COIN_TEMP_9, COIN_TEMP_10, MYSTERY_SHOP_COIN1, MYSTERY_SHOP_COIN2,
  COIN_TEMP_11 = 55, COIN_TEMP_12, COIN_TEMP_13, COIN_TEMP_14, COIN_TEMP_15, COIN_TEMP_16, COIN_TEMP_17, COIN_TEMP_18,
  COIN_TEMP_19, COIN_TEMP_20,
  DollarCoin = 100,
};
// clang-format on
