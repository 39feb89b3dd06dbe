#include "local_servers/SampleReplies.h"
#include "protocol/player_shop.h"
#include "queries/TableTradeTypeBlo.h"
#include "tables/TableTradeConfig.h"

// The harbour's market: what is bought gets dearer, what is sold cheaper. A day's prices stay so close together that
// nobody earns by taking things to and fro.
namespace sample::trade_market {
struct Kind {
  int itemId, type, subType, price, limit;
};
constexpr Kind kinds[] = {
    {215001, 81000, 81001, 160, 20}, {215005, 81000, 81001, 850, 2}, {219101, 81000, 81002, 12, -1},
    {219102, 81000, 81002, 39, 30},  {219103, 81000, 81002, 110, 0}, {230101, 82000, 0, 16, -1},
    {230102, 82000, 0, 52, 8},       {230103, 82000, 0, 150, 3},
};

using Wares = std::map<int, msg::MarketItemInfo>;

static Wares AtDawn() {
  Wares goods;
  for (int i = 0; const auto& kind : kinds) {
    const int price = kind.price * (94 + 3 * (i % 5)) / 100;
    goods[kind.itemId] = {kind.itemId, price, kind.type, kind.subType, i++, 1, kind.limit, kind.price};
  }
  return goods;
}

static msg::MarketItemInfo& ItemOf(Wares& goods, int itemId) {
  const auto found = goods.find(itemId);
  return found == goods.end() ? throw Refusal{"The market does not deal in that."} : found->second;
}

static void Move(msg::MarketItemInfo& item, int by) {
  Wares atDawn = AtDawn();
  const int dawn = ItemOf(atDawn, item.itemDictId).price;
  const int most = dawn * TableTradeConfig::MarketTax / 2 / 10'000;
  item.price = std::clamp(item.price + by, dawn - most, dawn + most);
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& goods = server.Keep("trade market", AtDawn(), ForToday);
  server.Show([&](const msg::CSGetMarketList& asked) {
    if (asked.itemDictId != 0) return msg::SCGetMarketList{{ItemOf(goods, asked.itemDictId)}};
    msg::SCGetMarketList list;
    for (const auto& [id, item] : goods) list.items.push_back(item);
    return list;
  });
  server.Answer([&](const msg::CSBuyMarketItem& asked) {
    auto& item = ItemOf(goods, asked.itemDictId);
    if (item.limitNum == 0) throw Refusal{"It is sold out."};
    const int cost = item.price;
    me.Take(Money(TableTradeConfig::SystemMarketCurrency, cost));
    me.Give(Item(asked.itemDictId));
    if (item.limitNum > 0) item.limitNum = item.limitNum - 1;
    Move(item, 1 + cost / 50);
    return msg::SCBuyMarketItem{true, cost, item};
  });
  server.Answer([&](const msg::CSSellMarketItem& asked) {
    auto& item = ItemOf(goods, asked.item->id);
    const int count = asked.item->num, cost = item.price * count;
    me.Take(Item(asked.item->id, count));
    me.Give(Money(TableTradeConfig::SystemMarketCurrency, cost - cost * TableTradeConfig::MarketTax / 10'000));
    Move(item, -1 - item.price / 60);
    return msg::SCSellMarketItem{true, item, count, cost};
  });
}};
}
