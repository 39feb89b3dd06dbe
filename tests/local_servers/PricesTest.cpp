/*
 * Compares what the server takes and gives with what tables, cards and questions announce. The
 * fixture fills the purse, and `Spent` measures a request by the purse before and after it, so a
 * price counts as right only if that amount went and no other money did. Other tests reason over
 * the whole economy: what is sold, made or bought back is brought to one unit, so that no round of
 * buying and selling yields a profit. The last ones put a piece of equipment into a chosen state
 * and check the forge's chances and cards.
 */
#include "base/Parse.h"
#include "base/Text.h"
#include "local_servers/state/Shop.h"
#include "protocol/bag.h"
#include "protocol/equipment.h"
#include "protocol/face_to_face_trade.h"
#include "protocol/hero.h"
#include "protocol/player_shop.h"
#include "protocol/shop.h"
#include "SampleTest.h"
#include "scene/objects/GamePickManager.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableEquipment.h"
#include "tables/TableFormationUpgradeItem.h"
#include "tables/TableItem.h"
#include "tables/TableItemCombine.h"
#include "tables/TableLifeSkillDecompose.h"
#include "tables/TableLifeSystemMaker.h"
#include "tables/TablePlayerDealConfig.h"
#include "tables/TableTradeConfig.h"

// Whatever names a price takes that price, in that money.
namespace {
using enum msg::ItemBaseType;
// Used both for the goods of one shop, which must be usable, and to decide which things are opened
// when looking for a profit.
constexpr int canBeUsed = 2;  // a category of items
using sample::Item;
using sample::Money;

struct Prices : SampleTest {
  void SetUp() override {
    SampleTest::SetUp();
    // Enough of each money that no purchase is paid partly in another, which would show up as a
    // second entry in `Spent`.
    for (const int money : {DIAMOND, COIN1, COIN2, COIN3}) Captain().Give(Money(money, 1'000'000));
  }
  // Diamonds are held in the player's info and not in the `money` map, so they are added here to
  // let one map cover both.
  std::map<int, int64_t> Purse() {
    auto purse = Captain().money;
    purse[DIAMOND] = Captain().info.diamond;
    return purse;
  }
  // What that has cost, beside what it has brought.
  template <class Request>
  std::map<int, int64_t> Spent(const Request& deed) {
    // Starts from the old amounts and turns them into differences: 1000 that became 700 leaves
    // 300, while money that stayed or grew is erased. Within one money only the net change shows.
    // A failed request is reported, and the comparison still goes on.
    auto before = Purse();
    EXPECT_TRUE(Told(deed));
    for (const auto& [type, left] : Purse())
      if (before[type] <= left || (before[type] -= left) == 0) before.erase(type);
    return before;
  }
};
}

// Each pair is a good and the price its question shows. The comparison is with a map of one entry,
// so the right amount in the wrong money fails, and so does anything taken on top.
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
      // A discount, where there is one, replaces the price on the card; it is in the same money as
      // the card's first entry.
      const int price = good->discountPrice.empty() ? +good->currency[0]->num : good->discountPrice[0];
      EXPECT_EQ(Spent(msg::CSBuyItem{.goodIndex = good->goodIndex, .quantity = 1}),
                (std::map<int, int64_t>{{+good->currency[0]->type, price}}));
      if (shop == msg::ShopType::HEISHI)  // at once
        EXPECT_EQ(tableItemDao.GetById(good->shopItem[0]->id)->category, canBeUsed);
    }
  }
}

// Packs are compared by the price of one piece: five for 50 and one for 10 agree at 10. The key
// includes the money, so the same thing may have another price in another money.
TEST_F(Prices, TheMallAsksThePriceOfAThingOnAllOfItsPages) {
  std::map<std::tuple<int, int, int>, double> prices;
  for (const auto& good : Told(msg::CSGetShopItemList{.shopType = msg::ShopType::DIAMOND, .pageId = -1})->shopGoods) {
    const auto& thing = *good->shopItem[0];
    const double price = static_cast<double>(good->discountPrice[0]) / thing.num;
    const std::tuple sold{+thing.type, +thing.id, +good->currency[0]->type};
    // `try_emplace` keeps the first price met and returns it for later goods of the same key, so
    // each good is compared with the first. The first one is compared with itself.
    EXPECT_DOUBLE_EQ(prices.try_emplace(sold, price).first->second, price) << +good->goodIndex;
  }
}

// Seven times the usual price is refused, and the highest allowed one is accepted. What a customer
// then pays must come close to the usual price and yet, less the fee, stay below what other shops
// ask.
TEST_F(Prices, CustomersOfOnesOwnShopPayAFairPriceAndNoMore) {
  constexpr int crown = 217801, currency = COIN2;
  const auto usual = Told(msg::CSOtherPlayerSellItem{crown});
  const auto putUp = [&](int price) {
    return bool(Told(msg::CSSellItem{.itemId = crown, .itemNum = 1, .priceAdd = price, .itemType = ITEM}));
  };
  EXPECT_FALSE(putUp(7 * usual->price));
  const int64_t before = Purse()[currency];
  // `maxLimit` is in ten-thousandths: a usual price of 100 with a limit of 2000 allows 120.
  // Multiplying comes before dividing, or whole numbers would lose the part above one.
  ASSERT_TRUE(putUp(usual->price * (10'000 + usual->maxLimit) / 10'000));
  // Measured from the purse, as putting up a thing costs money at once.
  const int64_t fee = before - Purse()[currency];
  PassHours(7);  // six of them on display
  Told(msg::CSGetShopInfo{});
  // Stays 0 if nobody has bought, and then the next check fails.
  int64_t paid = 0;
  for (const auto& sale : Told(msg::CSGetDealingList{.type = msg::CheckDealingType::PlayerShop})->dealing)
    paid = std::max<int64_t>(paid, sale->price);
  EXPECT_GT(paid, usual->price * 9 / 10);
  for (const auto& other : Told(msg::CSGetPlayerShopItemList{.itemId = crown})->itemList)
    EXPECT_LT(paid - fee, other->itemPrice) << "or one would buy there to sell here";
}

// Diamonds pay for missing bound ones, silver for missing gold, and the mall sells a thousand of silver for a diamond.
TEST_F(Prices, WhatOneShopSellsNoOtherBuysForMore) {
  // The value of one coin in silver, the unit of all sums below. Other moneys are missing on
  // purpose: `worthOf` gives 0 for them, and `sells` leaves out what is offered for them.
  const std::map<int, double> worth{{DIAMOND, 1000}, {COIN1, 1000}, {COIN2, 1}, {COIN3, 1}};
  const auto worthOf = [&](int money) { return worth.contains(money) ? worth.at(money) : 0; };
  std::map<int, double> cheapest;
  // Records the lowest price at which one piece can be had. Ids that are in neither table are
  // passed over.
  const auto sells = [&](int item, int money, double price) {
    if (!tableItemDao.GetById(item) && !tableEquipmentDao.GetById(item)) return;
    if (!worth.contains(money)) return;  // what is earned is not to be had for money
    double& least = cheapest.try_emplace(item, price * worthOf(money)).first->second;
    least = std::min(least, price * worthOf(money));
  };
  for (const EnumName& shop : NamesOf(msg::ShopType::DIAMOND))
    Told(msg::CSGetLimitList{.shopType = static_cast<int>(shop.value)});
  // A good at 200 diamonds, sold at 80 percent, with ten things in it gives 16 diamonds or 16 000
  // silver for each.
  for (const auto& good : server.Shared<sample::Shop>().goods | std::views::values)
    sells(good.thing.id, good.price.type, good.price.num * good.salePercent / 100. / good.thing.num);
  for (const auto& good : Told(msg::CSGetMarketList{})->items)
    sells(good->itemDictId, TableTradeConfig::SystemMarketCurrency, good->price);
  for (const auto* row : tablePlayerDealConfigDao) {
    for (const auto& good : Told(msg::CSGetPlayerShopItemList{.itemId = row->itemId})->itemList)
      sells(row->itemId, TableTradeConfig::PlayerShopCurrency, good->itemPrice);
  }
  // The cost of a list of ingredients at the cheapest prices known so far. An entry without such a
  // price counts as money if it is one, and otherwise as infinitely dear, so that a recipe with an
  // ingredient nobody sells never looks cheap.
  const auto costOf = [&](std::string_view things) {
    double cost = 0;
    for (const auto& thing : CommonMethod::ParseItemBase(things)) {
      const auto known = cheapest.find(thing->id);
      const double one = known != cheapest.end()       ? known->second
                         : worth.contains(thing->type) ? worth.at(thing->type)
                                                       : std::numeric_limits<double>::infinity();
      cost += thing->num * one;
    }
    return cost;
  };
  // Repeated because one recipe's product may go into another: a price found in one round reaches
  // the next recipe at the latest in the following round. Five rounds cover chains of five steps.
  for (int step = 0; step < 5; ++step) {  // what is made costs what goes into it
    const auto makes = [&](int item, double cost) {
      double& least = cheapest.try_emplace(item, cost).first->second;
      least = std::min(least, cost);
    };
    for (const auto* row : tableItemCombineDao) makes(row->itemId, costOf(row->needItems));
    for (const auto* row : tableLifeSystemMakerDao)
      makes(row->getItem, costOf(row->generalCost) + costOf(row->specialCost));
    // Each part is charged with the whole cost of what is taken apart, as if the other parts were
    // worth nothing. Its true share can only be lower.
    for (const auto* row : tableLifeSkillDecomposeDao)
      for (const auto& part : CommonMethod::ParseItemBase(row->rewards))
        makes(part->id, costOf(row->costItems) / part->num);
  }
  // What cannot be had for money has no price to compare with.
  std::erase_if(cheapest, [](const auto& each) { return std::isinf(each.second); });
  // The change of the whole purse in silver, so gains in one money and losses in another are set
  // against each other.
  const auto earned = [&](const auto& deed) {
    double before = 0, after = 0;
    for (const auto& [type, amount] : Purse()) before += worthOf(type) * static_cast<double>(amount);
    Told(deed);
    for (const auto& [type, amount] : Purse()) after += worthOf(type) * static_cast<double>(amount);
    return after - before;
  };
  for (const auto& [item, price] : cheapest) {
    SCOPED_TRACE(item);
    // Two of them, one for the market and one to be used.
    Captain().Give(Item(item, 2));
    EXPECT_LE(earned(msg::CSSellMarketItem{Item(item)}), price) << "the harbour's market";
    if (FieldOr(tableItemDao.GetById(item), &TableItem::category, 0) == canBeUsed)
      EXPECT_LE(earned(msg::CSUseItem{.itemId = item, .count = 1, .commonParams = {"0"}}), price) << "what it holds";
    // The id is looked up in both tables and the results are added; a table without it contributes
    // 0.
    const auto dealerPays = [&](const auto* row) { return row ? row->sellPrice * worthOf(row->currencyType) : 0; };
    EXPECT_LE(dealerPays(tableItemDao.GetById(item)) + dealerPays(tableEquipmentDao.GetById(item)), price);
  }
}

// Pages and the cards of items send the player there.
TEST_F(Prices, WhatThePlayerIsSentForIsThere) {
  using enum msg::ItemSubType;
  // Checks that the good can be located and returns the id of the thing it sells, for the caller
  // to compare.
  const auto soldAs = [&](int good) {
    EXPECT_TRUE(Told(msg::CSQueryShopGoodLocation{.goodIndex = good})) << good;
    return server.Shared<sample::Shop>().goods[good].thing.id;
  };
  for (const int good : {10, 11, 13, 14, 16, 24, 25, 101, 122}) soldAs(good);
  for (const auto& [good, kind] : {std::pair{&TableConfig::shopGemStoneId, int{GEM}},
                                   {&TableConfig::shopRefineStoneId, int{REFINE_STONE}},
                                   {&TableConfig::shopPunchStoneId, int{REFINE_PUNCH}}})
    EXPECT_EQ(tableItemDao.GetById(soldAs(text::ParseOr(*good, 0)))->itemSubType, kind);
  for (const TableItem* row : tableItemDao) {
    SCOPED_TRACE(row->name);
    // Ways are separated by ";" and their parts by "|", as in "mallshop|101;collect|5". A way
    // without a readable number gives 0. For a shop, the good must sell this very item; for
    // collecting, some scene must have that resource.
    for (const auto way : text::Split(row->resource, ";")) {
      const auto parts = text::Split(way, "|");
      const int number = parts.size() > 1 ? text::ParseOr(parts[1], 0) : 0;
      if (parts[0] == "mallshop") EXPECT_EQ(soldAs(number), row->itemId);
      if (parts[0] == "collect") EXPECT_FALSE(GamePickManager::FindResSceneIdByResType(number).empty());
    }
  }
}

// The drill itself is handed over too, but `Spent` looks at the purse, where COIN3 must fall by
// the points the drill adds.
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
    // Level and failures are set before each attempt because the one before may have changed them.
    // The sixty attempts cover levels 0 to 5 ten times each.
    piece.equip->refineLevel = i % 6;
    piece.equip->refineFailCount = 0;
    const int chance = Told(msg::CSEquipmentPreRefine{.equipmentGuid = piece.itemGuid})->succRate;
    const bool isSuccess = Told(msg::CSEquipmentRefine{.equipmentGuid = piece.itemGuid})->isSuccess;
    EXPECT_TRUE(isSuccess || chance < 100);
    expected += chance / 100.;
    successes += isSuccess;
  }
  // Independent rolls would stray further: sixty at 50 percent have a standard deviation of almost
  // 4. To stay within 1, the outcomes have to follow the sum of the chances.
  EXPECT_NEAR(successes, expected, 1);
}

TEST_F(Prices, ACardThatComfortsHelpsTheNextAttempt) {
  enum { HalfTheGold = 1, NoStones, Likelier };
  Captain().Give(Item(228001, 1000));
  auto& piece = *Captain().heroes[0]->equips[0];
  piece.equip->refineLevel = 4;
  const auto ask = [&] { return Told(msg::CSEquipmentPreRefine{.equipmentGuid = piece.itemGuid}); };
  const auto usual = ask();
  // Replaces the cards instead of adding one, so that each effect is measured alone against
  // `usual`.
  const auto with = [&](int card) {
    piece.equip->refineCards = {msg::RefineCard{card, 1}};
    return ask();
  };
  EXPECT_EQ(with(HalfTheGold)->nextCost[0]->num, usual->nextCost[0]->num / 2);
  EXPECT_EQ(with(NoStones)->nextCost.size(), 1u);
  EXPECT_EQ(with(Likelier)->succRate, usual->succRate + 20);
  Told(msg::CSEquipmentRefine{.equipmentGuid = piece.itemGuid});
  // One attempt uses the card up, whether it succeeds or not, as the result is not looked at here.
  EXPECT_TRUE(piece.equip->refineCards.empty());
}
