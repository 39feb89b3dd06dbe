#include "local_servers/SampleAutoChessSearch.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleShop.h"
#include "tables/TableAutoChessExtraHeroPack.h"
#include "tables/TableAutoChessMapShop.h"

namespace sample::auto_chess_shops {
// The hero packages that the player has.
struct Packs {
  std::set<int> bought{1}, on{1};
};

static msg::ItemBase PriceOf(const TableAutoChessExtraHeroPack& package) {
  return Money(msg::ItemBaseType::AUTO_CHESS_COIN, package.price);
}

static msg::SCAutoChessGetExtraPackInfo Packages(const Packs& packs) {
  msg::SCAutoChessGetExtraPackInfo packages{.heroIds = {std::begin(crew), std::end(crew)},
                                            .tryUseHeros = {msg::AutochessTryUseHeroInfo{114003, InHours(30)}}};
  for (const TableAutoChessExtraHeroPack* row : tableAutoChessExtraHeroPackDao) {
    packages.packetInfos.push_back(msg::AutochessExtraPackInfo{row->packetId, packs.bought.contains(row->packetId),
                                                               PriceOf(*row), packs.on.contains(row->packetId)});
  }
  return packages;
}

static bool IsOpen(const TableAutoChessMapShop& board, const AutoChessSearch& search) {
  return board.type == msg::AutoChessMapType::AUTO_CHESS_MAP_FREE || search.boards.contains(board.mapId);
}

// What board coins buy: the items that open boards, and things for the crew.
static void StockShop(std::map<int, Shop::Good>& goods) {
  constexpr std::pair<int, int> prices[] = {{217201, 200}, {217202, 350}, {214011, 60},
                                            {215001, 40},  {212001, 25},  {215005, 90}};
  for (int index = 12600; const auto& [item, price] : prices)
    goods[index++] = {Money(msg::ItemBaseType::AUTO_CHESS_COIN, price), Item(item), msg::ShopType::AUTO_CHESS_SHOP, 1};
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& search = server.Shared<AutoChessSearch>();
  auto& packs = server.Keep(Packs());
  StockShop(server.Shared<Shop>().goods);
  server.Answer([&](const msg::CSAutoChessGetMapShopInfo&) {
    msg::SCAutoChessGetMapShopInfo boards{.usedMapId = search.mapId};
    for (const TableAutoChessMapShop* map : tableAutoChessMapShopDao) {
      boards.mapInfos.push_back(msg::AutochessMapShopInfo{map->mapId, IsOpen(*map, search)});
    }
    return boards;
  });
  server.Answer([&](const msg::CSAutoChessUseMap& asked) {
    const auto* map = tableAutoChessMapShopDao.GetById(asked.mapId);
    if (!map || !IsOpen(*map, search)) throw Refusal{"This board is locked"};
    search.mapId = asked.mapId;
    return msg::SCAutoChessUseMap{asked.mapId};
  });
  server.Answer([&](const msg::CSAutoChessGetExtraPackInfo&) { return Packages(packs); });
  server.Answer([&](const msg::CSAutoChessBuyPacket& asked) {
    const auto* package = tableAutoChessExtraHeroPackDao.GetById(asked.packetId);
    if (!package || packs.bought.contains(asked.packetId)) throw Refusal{"This package is not for sale"};
    me.Take(PriceOf(*package));
    packs.bought.insert(asked.packetId);
    return msg::SCAutoChessBuyPacket{asked.packetId};
  });
  server.Answer([&](const msg::CSAutoChessUsePacket& asked) {
    packs.on.insert(asked.packetId);
    return msg::SCAutoChessUsePacket{asked.packetId};
  });
  server.Answer([&](const msg::CSAutoChessChooseShip& asked) {
    search.shipId = asked.shipId;
    return msg::SCAutoChessChooseShip{asked.shipId};
  });
  server.Reply(msg::SCAutoChessGetFightSettle{.gold = 2});
}};
}
