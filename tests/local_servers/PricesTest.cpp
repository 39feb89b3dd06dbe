#include "base/Parse.h"
#include "protocol/equipment.h"
#include "protocol/hero.h"
#include "protocol/shop.h"
#include "SampleTest.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableFormationUpgradeItem.h"
#include "tables/TableItem.h"

// Whatever names a price takes that price, in that money.
namespace {
using enum msg::ItemBaseType;
using sample::Item;
using sample::Money;

struct Prices : SampleTest {
  void SetUp() override {
    SampleTest::SetUp();
    for (const int money : {DIAMOND, COIN1, COIN2, COIN3}) Captain().Give(Money(money, 1'000'000));
  }
  std::map<int, int64_t> Purse() {
    auto purse = Captain().money;
    purse[DIAMOND] = Captain().info.diamond;
    return purse;
  }
  // What that has cost, beside what it has brought.
  template <class Request>
  std::map<int, int64_t> Spent(const Request& deed) {
    auto before = Purse();
    EXPECT_TRUE(Told(deed));
    for (const auto& [type, left] : Purse())
      if (before[type] <= left || (before[type] -= left) == 0) before.erase(type);
    return before;
  }
};
}

TEST_F(Prices, MissingThingsCostWhatTheQuestionSays) {
  using Config = TableConfig;
  const std::pair<int, msg::ItemBase> goods[] = {
      {Config::GeneralRecruitShopItemGoodIndex, Money(COIN1, Config::commonRecruitPrice)},
      {Config::AdvanceRecruitShopItemGoodIndex, Money(DIAMOND, Config::higherRecruitPrice)},
      {Config::SuperiorRecruitShopItemGoodIndex, Money(DIAMOND, Config::SuperiorRecruitPrice)},
      {Config::PromoteRecruitShopItemGoodIndex, Money(DIAMOND, Config::PromoteRecruitPrice)},
      {Config::videoRecruitShopItemGoodIndex, Money(DIAMOND, Config::videoRecruitPrice)},
      {Config::URRecruitShopItemGoodIndex, Money(DIAMOND, Config::URRecruitPrice)},
      {text::ParseOr(Config::turnJuanShopGoodIndex, 0), Money(DIAMOND, Config::turnOneJuanDiamand)},
      {Config::luckyCardGoodIndex, CommonMethod::ParseItemBaseOne(Config::luckyCardPrice)},
      {Config::blessCardItemByCostGoodIndex, CommonMethod::ParseItemBaseOne(Config::blessCardItemByCost)},
      {Config::limitBuyEquipGoodIndex, Money(DIAMOND, Config::limitBuyEquipGoodPrice)},
      {Config::PuzzleShopItemGoodIndex, Money(DIAMOND, Config::PuzzlePrice)}};
  for (const auto& [good, price] : goods) {
    SCOPED_TRACE(good);
    EXPECT_EQ(Spent(msg::CSBuyItem{.goodIndex = good, .quantity = 1}),
              (std::map<int, int64_t>{{+price.type, +price.num}}));
  }
}

TEST_F(Prices, TheMallTakesWhatItsCardsSay) {
  for (const int shop : {msg::ShopType::DIAMOND, msg::ShopType::COIN1, msg::ShopType::HEISHI}) {
    for (const auto& good : Told(msg::CSGetShopItemList{.shopType = shop, .pageId = -1})->shopGoods) {
      SCOPED_TRACE(+good->goodIndex);
      const int price = good->discountPrice.empty() ? +good->currency[0]->num : good->discountPrice[0];
      EXPECT_EQ(Spent(msg::CSBuyItem{.goodIndex = good->goodIndex, .quantity = 1}),
                (std::map<int, int64_t>{{+good->currency[0]->type, price}}));
      constexpr int canBeUsed = 2;
      if (shop == msg::ShopType::HEISHI)  // at once
        EXPECT_EQ(tableItemDao.GetById(good->shopItem[0]->id)->category, canBeUsed);
    }
  }
}

// Pages and the cards of items send the player to these.
TEST_F(Prices, WhatPagesSendThePlayerForIsSold) {
  std::set<int> wanted{10, 11, 13, 14, 16, 24, 25, 101, 122};
  for (const auto* good :
       {&TableConfig::shopGemStoneId, &TableConfig::shopRefineStoneId, &TableConfig::shopPunchStoneId})
    wanted.insert(text::ParseOr(*good, 0));
  for (const TableItem* row : tableItemDao)
    if (row->resource.starts_with("mallshop|")) wanted.insert(text::ParseOr(row->resource.substr(9), 0));
  for (const int good : wanted) EXPECT_TRUE(Told(msg::CSQueryShopGoodLocation{.goodIndex = good})) << good;
}

TEST_F(Prices, ADrillOfALayoutCostsAGoldCoinForEachPoint) {
  constexpr int layout = 1;
  const auto* drill = *tableFormationUpgradeItemDao.begin();
  Captain().Give(Item(drill->itemId, 1));
  EXPECT_EQ(Spent(msg::CSFormationUplevel{.formationId = layout, .cost = {Item(drill->itemId)}}),
            (std::map<int, int64_t>{{+COIN3, drill->addExp}}));
}

// The chance, too, is a promise.
TEST_F(Prices, TheForgeFailsAsOftenAsItSays) {
  constexpr int attempts = 60;
  Captain().Give(Item(228001, 1000));
  auto& piece = *Captain().heroes[0]->equips[0];
  double expected = 0;
  int successes = 0;
  for (int i = 0; i < attempts; ++i) {
    piece.equip->refineLevel = i % 6;
    piece.equip->refineFailCount = 0;
    const int chance = Told(msg::CSEquipmentPreRefine{.equipmentGuid = piece.itemGuid})->succRate;
    const bool isSuccess = Told(msg::CSEquipmentRefine{.equipmentGuid = piece.itemGuid})->isSuccess;
    EXPECT_TRUE(isSuccess || chance < 100);
    expected += chance / 100.;
    successes += isSuccess;
  }
  EXPECT_NEAR(successes, expected, 1);
}

TEST_F(Prices, ACardThatComfortsHelpsTheNextAttempt) {
  enum { HalfTheGold = 1, NoStones, Likelier };
  Captain().Give(Item(228001, 1000));
  auto& piece = *Captain().heroes[0]->equips[0];
  piece.equip->refineLevel = 4;
  const auto ask = [&] { return Told(msg::CSEquipmentPreRefine{.equipmentGuid = piece.itemGuid}); };
  const auto usual = ask();
  const auto with = [&](int card) {
    piece.equip->refineCards = {msg::RefineCard{card, 1}};
    return ask();
  };
  EXPECT_EQ(with(HalfTheGold)->nextCost[0]->num, usual->nextCost[0]->num / 2);
  EXPECT_EQ(with(NoStones)->nextCost.size(), 1u);
  EXPECT_EQ(with(Likelier)->succRate, usual->succRate + 20);
  Told(msg::CSEquipmentRefine{.equipmentGuid = piece.itemGuid});
  EXPECT_TRUE(piece.equip->refineCards.empty());
}
