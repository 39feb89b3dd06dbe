#include "protocol/shop.h"

#include "common/ShopDataMethod.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Friends.h"
#include "local_servers/state/Shop.h"
#include "protocol/arena.h"
#include "protocol/integral_arena.h"
#include "protocol/union_buildings.h"
#include "tables/TableDiscountTicket.h"
#include "tables/TableItem.h"
#include "tables/TablePlayerDealConfig.h"

namespace sample::shop {
using enum msg::ItemBaseType;
using Sells = msg::ShopType;
using Goods = std::map<int, Shop::Good>;

static void StockMall(Goods& goods) {
  goods[10] = {Money(DIAMOND, 30), Item(219501), Sells::DIAMOND, 3};  // the outings lead to these two
  goods[11] = {Money(DIAMOND, 30), Item(219502), Sells::DIAMOND, 3};
  goods[12] = {Money(DIAMOND, 40), Item(720001), Sells::DIAMOND, 2};
  goods[13] = {Money(DIAMOND, 20), Money(COIN2, 20'000), Sells::DIAMOND, 2, 5};
  goods[14] = {Money(DIAMOND, 100), Item(720002), Sells::DIAMOND, 3};  // pages send the player to these three
  goods[16] = {Money(DIAMOND, 50), Item(214011), Sells::DIAMOND, 3, 0, 80};
  goods[17] = {Money(DIAMOND, 20), Item(720003), Sells::DIAMOND, 3};
  goods[18] = {Money(DIAMOND, 60), Item(215007), Sells::DIAMOND, 3};
  goods[24] = {Money(DIAMOND, 50), Money(COIN2, 50000), Sells::DIAMOND, 3};
  goods[25] = {Money(DIAMOND, 20), Item(230101), Sells::DIAMOND, 2};  // whoever has no gems is sent to this one
  goods[26] = {Money(DIAMOND, 20), Item(228001, 20), Sells::DIAMOND, 2};
  goods[27] = {Money(DIAMOND, 20), Item(228101, 5), Sells::DIAMOND, 2};
  goods[28] = {Money(DIAMOND, 300), Item(240201), Sells::DIAMOND, 3};
  goods[29] = {Money(DIAMOND, 60), Item(211001, 50), Sells::DIAMOND, 2};
  goods[53] = {Money(DIAMOND, 20), Item(217011), Sells::DIAMOND, 2};
  goods[101] = {Money(DIAMOND, 50), Item(214011), Sells::DIAMOND, 1, 0, 80, true};
  goods[102] = {Money(DIAMOND, 20), Item(215001), Sells::DIAMOND, 1, 0, 100, true};
  goods[108] = {Money(DIAMOND, 50), Item(215005), Sells::DIAMOND, 1, 10};
  goods[109] = {Money(DIAMOND, 60), Item(230001, 5), Sells::DIAMOND, 1};  // what training takes, and a gift
  goods[110] = {Money(DIAMOND, 90), Item(230002, 5), Sells::DIAMOND, 1};
  goods[111] = {Money(DIAMOND, 10), Item(240001, 3), Sells::DIAMOND, 1};
  goods[103] = {Money(DIAMOND, 120), Item(310001, 10), Sells::DIAMOND, 1, 2};
  goods[104] = {Money(DIAMOND, 120), Item(310002, 10), Sells::DIAMOND, 1, 2};
  goods[105] = {Money(DIAMOND, 40), Item(214008), Sells::DIAMOND, 1, 0, 50, true};
  goods[106] = {Money(DIAMOND, 15), Item(212001, 30), Sells::DIAMOND, 1, 0, 100, true};
  goods[107] = {Money(DIAMOND, 100), Item(230191), Sells::DIAMOND, 1, 5};
  goods[201] = {Money(COIN1, 30), Item(214011), Sells::COIN1, 1, 3};
  goods[202] = {Money(COIN1, 10), Item(212001, 20), Sells::COIN1, 1};
  goods[203] = {Money(COIN1, 10), Item(211002, 20), Sells::COIN1, 1};
  goods[301] = {Money(COIN3, 900), Item(215007), Sells::HEISHI, 1, 1, 70};  // what is sold there is used at once
  goods[302] = {Money(COIN1, 30), Item(213003), Sells::HEISHI, 1, 1};
  goods[303] = {Money(DIAMOND, 10), Item(216003), Sells::HEISHI, 1, 1, 90};
}

static void StockGemTrade(Goods& goods) {  // dearer than the harbour's market buys them
  constexpr int gemTrade = 38;
  constexpr std::pair<int, int> prices[] = {{230101, 20}, {230102, 60}, {230103, 180}, {230104, 500}, {230105, 1400}};
  for (int index = 13800; const auto& [gem, price] : prices)
    goods[index++] = {Money(COIN1, price), Item(gem), gemTrade, 1};
}

static msg::SCGetShopMallStruct Mall() {
  const auto shop = [](int type, const char* name, std::vector<std::string> pages) {
    msg::ShopTabInfo tab{.shopTypeId = type, .shopTypeName = name};
    for (size_t i = 0; i < pages.size(); ++i) {
      tab.shopPageIds.push_back(static_cast<int>(i) + 1);
      tab.shopPageNames.push_back(pages[i]);
    }
    return tab;
  };
  return {{shop(Sells::DIAMOND, "Treasures", {"Crew", "Ship", "Tickets"}), shop(Sells::COIN1, "Supplies", {"All"}),
           shop(Sells::HEISHI, "Back room", {"All"})}};
}

// Among the healer's tools lies whatever somebody may look for elsewhere in vain. What captains deal in they have
// already, and vouchers are the treasury's.
static void StockRemnants(Goods& goods) {
  std::set<int> known;
  for (const auto* row : tablePlayerDealConfigDao) known.insert(row->itemId);
  for (const auto* row : tableDiscountTicketDao) known.insert(row->id);
  for (const auto& good : goods | std::views::values) known.insert(good.thing.id);
  int index = 20'000;
  for (const TableItem* row : tableItemDao) {
    constexpr int finest = 5;
    if (row->quality >= finest || known.contains(row->itemId)) continue;
    goods[index++] = {Money(COIN2, 250 * row->quality * row->quality), Item(row->itemId), Sells::MEDICINE_MATERIALS, 1};
  }
}

// All shops but the mall have the usual things, each for its own money.
static void StockCounter(Goods& goods, int shopType) {
  if (std::ranges::any_of(goods, [=](const auto& each) { return each.second.shopType == shopType; })) return;
  static const std::map<int, int> currencies = {{Sells::INTEGRAL, INTEGRALCOIN},
                                                {Sells::ARENA, REPUTATION},
                                                {Sells::HEROSOUR, HERO_SOUL},
                                                {Sells::TURNTABLE_SHOP, EXCHANGECOIN},
                                                {Sells::TITANIUM_STEEL_SHOP, TITANIUM_STEEL_COIN},
                                                {Sells::WAR_CHESS_SHOP, WAR_CHESS_COIN},
                                                {Sells::YEAR_ACTIVITY_SHOP, YEAR_COIN},
                                                {Sells::EXPLORE_SHOP, EXPLORE_COIN},
                                                {Sells::NEW_FASHION_SHOP, FASHION_COIN},
                                                {Sells::UNION1, UNIONCOIN},
                                                {Sells::UNION2, UNIONCOIN},
                                                {Sells::UNION3, UNIONCOIN}};
  const auto own = currencies.find(shopType);
  const int currency = own == currencies.end() ? COIN2 : own->second;
  const int dearer = currency == COIN2 ? 20 : 1;  // there is more of that money than of any other
  int index = 10000 + 100 * shopType;
  const std::vector<int> usual = {212001, 211001, 211002, 215001, 214011, 215005, 310001, 310002, 214008, 720001};
  for (const int thing : usual) {
    const int place = index % 100;
    goods[index++] = {Money(currency, dearer * (20 + 35 * place)), Item(thing, place < 3 ? 5 : 1), shopType, 1,
                      place % 3 == 2 ? place : 0};
  }
  if (shopType == Sells::MEDICINE_MATERIALS) StockRemnants(goods);
  if (shopType == Sells::ARENA) goods[index - 1].condition = "4,10";
  for (auto& [place, good] : goods) {
    if (shopType == Sells::TIME_LIMIT_SHOP && good.shopType == shopType) good.limit = 1 + place % 3;
  }
}

static msg::ShopGood Shown(const Shop& shop, int index, const Shop::Good& good) {
  return {.goodIndex = index,
          .shopType = good.shopType,
          .currency = {good.price},
          .shopItem = {good.thing},
          .discountRate = good.salePercent * 100,
          .discountPrice = {good.price.num * good.salePercent / 100},
          .maxCountPerTrade = 99,
          .canGiveAway = good.isPresent,
          .limitType = fmt::format("0,0,{},{}", good.limit > 0 ? 1 : 0, good.limit),
          .preJudge = good.condition,
          .curBuyTimes = shop.Bought(index)};
}

static Shop::Good& GoodOf(Shop& shop, int index) {
  const auto found = shop.goods.find(index);
  if (found == shop.goods.end()) throw Refusal{"That is not for sale."};
  return found->second;
}

static msg::SCBuyItem Sell(GameServer& server, int index, int quantity) {
  auto& me = PlayerOf(server);
  auto& shop = server.Shared<Shop>();
  const auto& good = GoodOf(shop, index);
  int& bought = shop.bought[index];
  if (quantity < 1 || quantity > 1000) throw Refusal{"That is not for sale."};
  const bool isTooMuch = good.limit > 0 && bought + quantity > good.limit;
  if (isTooMuch) return {.goodIndex = index, .quantity = quantity, .result = msg::ShopResultEnum::OUT_OF_LIMIT};
  auto price = good.price, thing = good.thing;
  price.num = good.salePercent == 100  // some grow dearer with each purchase
                  ? static_cast<int>(ShopDataMethod::GetTotalCost(index, bought, quantity, price.num, 1))
                  : price.num * good.salePercent / 100 * quantity;
  thing.num *= quantity;
  me.Take(price);
  me.Give(thing);
  bought += quantity;
  server.Shared<Deeds>().Note(Deeds::BuyInShop);
  return {.goodIndex = index, .quantity = quantity};
}

static void SendPresents(GameServer& server) {
  auto& me = PlayerOf(server);
  auto& shop = server.Shared<Shop>();
  auto& left = server.Keep("presents left", 500, ForToday);
  server.Show([&](const msg::CSGetDiamondLimit&) { return msg::SCGetDiamondLimit{.limitCount = left}; });
  server.Answer([&](const msg::CSGetGiftFriend&) {
    msg::SCGetGiftFriend reply;
    for (const auto& person : server.Shared<friends::Contacts>().Friends())
      reply.friendList.push_back(
          msg::FriendInfoData{person.playerId, person.playerIcon, person.playerName, person.playerLevel});
    return reply;
  });
  server.Answer([&](const msg::CSSendGift& asked) {
    const auto& good = GoodOf(shop, asked.goodIndex);
    const int cost = good.price.num * good.salePercent / 100 * asked.quantity;
    if (cost > left) return msg::SCSendGift{.result = msg::ShopResultEnum::OUT_OF_GIFTED_LIMIT};
    me.Take(Money(DIAMOND, cost));
    left -= cost;
    return msg::SCSendGift{.recevierId = asked.recevierId, .goodIndex = asked.goodIndex, .quantity = asked.quantity};
  });
}

// The lucky shop shows a few of its goods, and other ones every six hours, or for money.
struct LuckyShelves {
  static constexpr Span span = ForToday;
  static constexpr int most = 3, places = 6, newOnes = 4;
  static constexpr int64_t hours = 6 * 3'600'000;
  int refreshes = 0;

  Things Cost() const { return refreshes > 0 ? Things{Money(COIN3, 20 * refreshes)} : Things(); }
  void Fill(msg::SCGetShopItemList& told) const {
    const int64_t turn = Now() / hours, all = std::ssize(told.shopGoods);
    if (all > places) {
      std::ranges::rotate(told.shopGoods, told.shopGoods.begin() + newOnes * (turn + refreshes) % all);
      told.shopGoods.resize(places);
    }
    told.refreshTimes = refreshes;
    told.maxRefreshTimes = most;
    told.refreshCost = Cost();
    told.nextRefreshTime = (turn + 1) * hours;
  }
};

static msg::SCGetShopItemList GoodsOf(GameServer& server, int shopType, int pageId) {
  const auto& shop = server.Shared<Shop>();
  msg::SCGetShopItemList told{.shopType = shopType, .pageId = pageId};
  for (const auto& [index, good] : shop.goods) {
    const bool isThere = pageId == -1 || good.pageId == pageId;
    if (good.shopType == shopType && isThere) told.shopGoods.push_back(Shown(shop, index, good));
  }
  if (shopType == Sells::TIME_LIMIT_SHOP) server.Shared<LuckyShelves>().Fill(told);
  return told;
}

static void ShowGoods(GameServer& server) {
  auto& shop = server.Shared<Shop>();
  auto& shelves = server.Shared<LuckyShelves>();
  server.Reply(Mall());
  server.Show([&](const msg::CSQueryShopGoodLocation& asked) {
    const auto& good = GoodOf(shop, asked.goodIndex);
    return msg::SCQueryShopGoodLocation{good.shopType, good.pageId, asked.goodIndex};
  });
  server.Show([&](const msg::CSGetLimitList& asked) {
    StockCounter(shop.goods, asked.shopType);
    msg::SCGetLimitList reply{.shopType = asked.shopType};
    for (const auto& [index, count] : shop.bought)
      reply.limitList.push_back(msg::ShopLimitData{.goodIndex = index, .amount = count});
    return reply;
  });
  server.Show([&](const msg::CSGetShopItemList& asked) { return GoodsOf(server, asked.shopType, asked.pageId); });
  server.Show([&](const msg::CSEnterUnionShop& asked) {
    return msg::SCEnterUnionShop{asked.shopType, asked.pageId, GoodsOf(server, asked.shopType, asked.pageId).shopGoods};
  });
  server.Answer([&](const msg::CSRefreshShop& asked) {
    if (shelves.refreshes >= LuckyShelves::most) throw Refusal{"The shelves stay as they are."};
    PlayerOf(server).Take(shelves.Cost());
    ++shelves.refreshes;
    server.Push(GoodsOf(server, asked.shopType, -1));
  });
}

static void SellGoods(GameServer& server) {
  server.Answer([&](const msg::CSBuyItem& asked) { return Sell(server, asked.goodIndex, asked.quantity); });
  server.Answer([&](const msg::CSBuyUnionShopItem& asked) { return Sell(server, asked.goodIndex, asked.quantity); });
  server.Answer(
      [&](const msg::CSBuyArenaShopItem& asked) { server.Push(Sell(server, asked.goodIndex, asked.quantity)); });
  server.Answer(
      [&](const msg::CSBuyIntegralArenaItem& asked) { server.Push(Sell(server, asked.goodIndex, asked.quantity)); });
}

static SampleReplies entry{[](GameServer& server) {
  auto& goods = server.Shared<Shop>().goods;
  StockMall(goods);
  StockGemTrade(goods);
  ShowGoods(server);
  SellGoods(server);
  SendPresents(server);
}};
}
