/*
 * Handles what a player can choose or buy for crew chess: hero packages, boards and the ship.
 * Packs remembers which packages were bought and which are in use, and from this IsAtTheTable
 * decides whether a hero may appear. That test is handed to the shared AutoChessSearch, which also
 * keeps the chosen map and ship. Boards are opened by type, by membership or through the search's
 * list, and the shop gets goods for board coins.
 */
#include "base/Cells.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/AutoChess.h"
#include "local_servers/state/Memberships.h"
#include "local_servers/state/Shop.h"
#include "protocol/recharge.h"
#include "tables/TableAutoChessExtraHeroPack.h"
#include "tables/TableAutoChessMapShop.h"

namespace sample::auto_chess_shops {
// This hero passes MayCome without being owned or bought.
constexpr int lentHero = 114003;

// The hero packages that the player has.
struct Packs {
  // Package 1 is there from the start, both bought and in use. Being in use doesn't require a
  // purchase, so the two sets are kept apart, and neither loses entries here.
  std::set<int> bought{1}, on{1};
};

static msg::ItemBase PriceOf(const TableAutoChessExtraHeroPack& package) {
  return Money(msg::ItemBaseType::AUTO_CHESS_COIN, package.price);
}

static std::vector<msg::Ref<msg::AutochessExtraPackInfo>> Told(const Packs& packs) {
  std::vector<msg::Ref<msg::AutochessExtraPackInfo>> told;
  for (const TableAutoChessExtraHeroPack* row : tableAutoChessExtraHeroPackDao) {
    told.push_back(msg::AutochessExtraPackInfo{row->packetId, packs.bought.contains(row->packetId), PriceOf(*row),
                                               packs.on.contains(row->packetId)});
  }
  return told;
}

// Of a package that wasn't bought, only those come whom the player has.
static bool MayCome(GameServer& server, const Packs& packs, int packetId, int heroId) {
  return packs.bought.contains(packetId) || heroId == lentHero ||
         Find(PlayerOf(server).heroes, &msg::Hero::heroId, heroId);
}

static bool IsAtTheTable(GameServer& server, const Packs& packs, int heroId) {
  for (const TableAutoChessExtraHeroPack* row : tableAutoChessExtraHeroPackDao) {
    // The first package that lists the hero decides, and later ones aren't looked at.
    if (std::ranges::count(Numbers(row->heroIds), heroId) == 0) continue;
    return packs.on.contains(row->packetId) && MayCome(server, packs, row->packetId, heroId);
  }
  // Heroes who belong to no package are free for everybody.
  return true;
}

static void ServePackages(GameServer& server) {
  auto& packs = server.Keep(Packs());
  const auto& lent = server.Keep("hero lent for crew chess", lentHero, ForHours(30));
  // The test refers to the kept packs, so a package put to use later counts without setting this
  // again.
  server.Shared<AutoChessSearch>().isAtTheTable = [&](int heroId) { return IsAtTheTable(server, packs, heroId); };
  server.Show([&](const msg::CSAutoChessGetExtraPackInfo&) {
    msg::SCAutoChessGetExtraPackInfo told{.packetInfos = Told(packs),
                                          .tryUseHeros = {msg::AutochessTryUseHeroInfo{lent, server.EndOf(lent)}}};
    for (const auto& hero : PlayerOf(server).heroes) told.heroIds.push_back(hero->heroId);
    return told;
  });
  server.Answer([&](const msg::CSAutoChessBuyPacket& asked) {
    const auto* package = tableAutoChessExtraHeroPackDao.GetById(asked.packetId);
    // An unknown id gives a null pointer, which has to be caught before PriceOf reads the row. A
    // second purchase is refused before any coins are taken.
    if (!package || packs.bought.contains(asked.packetId)) throw Refusal{"This package is not for sale"};
    PlayerOf(server).Take(PriceOf(*package));
    // Buying alone doesn't bring the heroes to the table. That takes a CSAutoChessUsePacket as
    // well.
    packs.bought.insert(asked.packetId);
    return msg::SCAutoChessBuyPacket{asked.packetId};
  });
  server.Answer([&](const msg::CSAutoChessUsePacket& asked) {
    const auto* package = tableAutoChessExtraHeroPackDao.GetById(asked.packetId);
    const auto comes = [&](int heroId) { return MayCome(server, packs, asked.packetId, heroId); };
    // One hero who may come is enough to use a package that wasn't bought. The others in it still
    // stay away, because IsAtTheTable asks MayCome for each hero.
    if (!package || std::ranges::none_of(Numbers(package->heroIds), comes)) throw Refusal{"Buy this package first"};
    packs.on.insert(asked.packetId);
    return msg::SCAutoChessUsePacket{asked.packetId};
  });
}

// Membership is looked up at each call, so boards of the month card type follow it without
// anything being stored.
static bool IsOpen(GameServer& server, const TableAutoChessMapShop& board) {
  using enum msg::AutoChessMapType;
  return board.type == AUTO_CHESS_MAP_FREE || server.Shared<AutoChessSearch>().boards.contains(board.mapId) ||
         (board.type == AUTO_CHESS_MAP_MONTH_CARD && server.Shared<Memberships>().Has(msg::MonthCardType::AUTOCHESS));
}

static void ServeBoards(GameServer& server) {
  auto& search = server.Shared<AutoChessSearch>();
  server.Show([&](const msg::CSAutoChessGetMapShopInfo&) {
    msg::SCAutoChessGetMapShopInfo boards{.usedMapId = search.mapId};
    for (const TableAutoChessMapShop* map : tableAutoChessMapShopDao) {
      boards.mapInfos.push_back(msg::AutochessMapShopInfo{map->mapId, IsOpen(server, *map)});
    }
    return boards;
  });
  server.Answer([&](const msg::CSAutoChessUseMap& asked) {
    const auto* map = tableAutoChessMapShopDao.GetById(asked.mapId);
    // Uses the same test as the list of boards, so a board shown as locked can't be chosen.
    if (!map || !IsOpen(server, *map)) throw Refusal{"This board is locked"};
    search.mapId = asked.mapId;
    return msg::SCAutoChessUseMap{asked.mapId};
  });
}

// What board coins buy: the items that open boards, and things for the crew.
static void StockShop(std::map<int, Shop::Good>& goods) {
  constexpr std::pair<int, int> prices[] = {{217201, 200}, {217202, 350}, {214011, 60},
                                            {215001, 40},  {212001, 25},  {215005, 90}};
  // Goods get the numbers 12600 to 12605 in the order of the table above. A new entry in the
  // middle would shift the numbers of those after it, so add at the end.
  for (int index = 12600; const auto& [item, price] : prices)
    goods[index++] = {Money(msg::ItemBaseType::AUTO_CHESS_COIN, price), Item(item), msg::ShopType::AUTO_CHESS_SHOP, 1};
}

static SampleReplies entry{[](GameServer& server) {
  StockShop(server.Shared<Shop>().goods);
  ServePackages(server);
  ServeBoards(server);
  server.Answer([&](const msg::CSAutoChessChooseShip& asked) {
    server.Shared<AutoChessSearch>().shipId = asked.shipId;
    return msg::SCAutoChessChooseShip{asked.shipId};
  });
}};
}
