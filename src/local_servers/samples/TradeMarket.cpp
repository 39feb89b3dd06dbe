#include "local_servers/SampleReplies.h"
#include "protocol/player_shop.h"
#include "queries/TableTradeTypeBlo.h"
#include "tables/TableTradeConfig.h"

// The harbour's market: what is bought gets dearer, what is sold cheaper.
namespace sample::trade_market {
struct Kind {
  int itemId, type, subType, price, limit;
};
constexpr Kind kinds[] = {
    {215001, 81000, 81001, 40, -1}, {215005, 81000, 81001, 240, 12}, {219101, 81000, 81002, 12, -1},
    {219102, 81000, 81002, 45, 30}, {219103, 81000, 81002, 110, 0},  {230101, 82000, 0, 16, -1},
    {230102, 82000, 0, 52, 8},      {230103, 82000, 0, 160, 3},
};

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  std::map<int, msg::MarketItemInfo> atDawn;
  for (int i = 0; const auto& kind : kinds) {
    atDawn[kind.itemId] = {
        kind.itemId, kind.price * (94 + 3 * (i % 5)) / 100, kind.type, kind.subType, i, 1, kind.limit, kind.price};
    ++i;
  }
  auto& goods = server.Keep("trade market", std::move(atDawn), ForToday);
  const auto find = [&](int itemId) -> msg::MarketItemInfo& {
    if (!goods.contains(itemId)) throw Refusal{"The market does not deal in that."};
    return goods[itemId];
  };
  server.Answer([=, &goods](const msg::CSGetMarketList& asked) {
    msg::SCGetMarketList list;
    if (asked.itemDictId != 0)
      list.items.push_back(find(asked.itemDictId));
    else
      for (const auto& [id, item] : goods) list.items.push_back(item);
    return list;
  });
  server.Answer([=, &me](const msg::CSBuyMarketItem& asked) {
    auto& item = find(asked.itemDictId);
    if (item.limitNum == 0) throw Refusal{"It is sold out."};
    const int cost = item.price;
    me.Take(Money(TableTradeConfig::SystemMarketCurrency, cost));
    me.Give(Item(asked.itemDictId));
    if (item.limitNum > 0) item.limitNum = item.limitNum - 1;
    item.price = cost + std::max(1, cost / 50);
    return msg::SCBuyMarketItem{true, cost, item};
  });
  server.Answer([=, &me](const msg::CSSellMarketItem& asked) {
    auto& item = find(asked.item->id);
    const int count = asked.item->num, cost = item.price * count;
    me.Take(Item(asked.item->id, count));
    me.Give(Money(TableTradeConfig::SystemMarketCurrency, cost - cost * TableTradeConfig::MarketTax / 10'000));
    item.price = std::max(1, item.price - std::max(1, item.price / 60));
    return msg::SCSellMarketItem{true, item, count, cost};
  });
}};
}
