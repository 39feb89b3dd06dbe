#include "base/Find.h"
#include "base/Numbers.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/AutoChessSearch.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/Spells.h"
#include "local_servers/state/Voyages.h"
#include "protocol/equipment.h"
#include "protocol/hero.h"
#include "queries/TableBagConfigBlo.h"
#include "tables/CellFaults.h"
#include "tables/ItemStrings.h"
#include "tables/TableAutoChessMapShop.h"
#include "tables/TableConfig.h"
#include "tables/TableEquipment.h"
#include "tables/TableForeverItemLimit.h"
#include "tables/TableHero.h"
#include "tables/TableItem.h"
#include "tables/TableModuleTimes.h"
#include "tables/TableStorageBuy.h"

namespace sample::bag {
using enum msg::BagType;
using Stacks = std::vector<msg::Ref<msg::Item>>;

static msg::Ref<msg::Item>& PlaceOf(Player& me, int bagType, int index) {
  auto& bag = me.bags[bagType];
  if (index < 0 || index >= std::ssize(bag) || !bag[index]) throw Refusal{"There is nothing."};
  return bag[index];
}

static void Move(Player& me, int from, int index, int to) {
  const auto moved = std::exchange(PlaceOf(me, from, index), nullptr);
  me.FreePlaceIn(to) = moved;
  me.SyncBag(from);
  me.SyncBag(to);
}

// The dealer keeps what he has bought last, and lets the oldest go.
static void MakeRoomAtTheDealers(Stacks& bought) {
  std::ranges::stable_partition(bought, [](const auto& stack) { return stack != nullptr; });
  if (bought.empty() || !bought.back()) return;
  std::ranges::rotate(bought, bought.begin() + 1);
  bought.back() = nullptr;
}

static void Sort(Player& me, int bagType) {
  std::ranges::stable_sort(me.bags[bagType], [](const auto& a, const auto& b) {
    return a && (!b || std::pair(a->itemType, a->itemId) < std::pair(b->itemType, b->itemId));
  });
  me.SyncBag(bagType);
}

// What the dealer pays, and what he wants for it afterwards.
static msg::ItemBase PriceOf(const msg::Item& item, bool isBack = false) {
  const auto price = [&](const auto* row) {
    if (!row) return Money(msg::ItemBaseType::COIN2, 0);
    return isBack ? Money(row->buyBackType, row->buyBackPrice * item.itemNumber)
                  : Money(row->currencyType, row->sellPrice * item.itemNumber);
  };
  const auto* equipment = tableEquipmentDao.GetById(item.itemId);
  return equipment ? price(equipment) : price(tableItemDao.GetById(item.itemId));
}

static void StoreSomething(Player& me) {
  constexpr int strawShield = 219201;
  for (auto& stack : me.bags[CUSTOM_ITEM_BAG]) {
    if (!stack || !std::ranges::count(std::array{219103, strawShield, 219203}, stack->itemId)) continue;
    const int to = stack->itemId == strawShield ? COMMON_RECYCLING : COMMON_STORAGE_ONE;
    me.FreePlaceIn(to) = std::exchange(stack, nullptr);
  }
  auto& pieces = me.bags[CUSTOM_EQUIP_BAG];
  for (const size_t i : {1u, 6u})
    if (i < pieces.size() && pieces[i] && pieces[i]->equip) pieces[i]->equip->identify = 0;
}

// What a medicine does for good is counted.
static bool GiveMedicine(GameServer& server, Player& me, int itemId, const std::vector<std::string>& params) {
  const auto* limit = tableForeverItemLimitDao.GetById(itemId);
  if (!limit || params.empty()) return false;
  auto& hero = me.HeroOf(text::ParseOr(params.front(), int64_t{0}));
  auto taken = std::ranges::find_if(hero.foreverItemInfos, [&](const auto& info) { return info->itemId == itemId; });
  if (taken == hero.foreverItemInfos.end()) {
    taken = hero.foreverItemInfos.insert(taken, msg::ForeverItemInfo{.itemId = itemId});
  }
  if ((*taken)->num >= limit->limitTimes) throw Refusal{"This hero cannot take any more of it."};
  ++(*taken)->num;
  server.Push(msg::SCSyncHeroForeverItemInfos{hero.guid, hero.foreverItemInfos});
  me.Sync(hero);
  return true;
}

// After a use some things take a while.
static void CoolDown(Player& me, const TableItem& used) {
  if (used.commonCd <= 0) return;
  for (const auto& stack : me.bags[used.bagType])
    if (stack && stack->itemId == used.itemId) stack->cdTime = InHours(used.commonCd / 3600.);
}

// "1:1001,214011,5;5,0,2000": the player chooses by number. Other packs hold a surprise.
static Things ContentsOf(const TableItem& pack, const std::vector<std::string>& chosen, int count) {
  const auto parts = text::Split(pack.extendParams, ":");
  if (parts.size() < 2) return Rewards(pack.itemId, 2);
  const auto offered = CommonMethod::ParseItemBase(parts[1]);
  Things contents;
  for (const auto& number : chosen)
    if (const auto thing = At(offered, text::ParseOr(number, -1)))
      contents.push_back(msg::ItemBase{thing->id, thing->type, thing->num * count});
  if (contents.empty()) throw Refusal{"Nothing was chosen."};
  return contents;
}

static int SoulsOf(int fragment) {
  const int quality = FieldOr(tableItemDao.GetById(fragment), &TableItem::quality, 0);
  const auto rate = text::Split(quality == 5   ? TableConfig::SSRCardCombineCfg
                                : quality == 4 ? TableConfig::SRCardCombineCfg
                                               : TableConfig::RCardCombineCfg,
                                ";");
  return rate.size() > 1 ? CommonMethod::ParseItemBaseOne(rate[1]).num : 0;
}

// Whatever else an item does.
static bool Works(GameServer& server, const TableItem& used, const msg::CSUseItem& asked) {
  const auto& params = asked.commonParams;
  if (GiveMedicine(server, PlayerOf(server), used.itemId, params) || server.Shared<Spells>().Take(used, params))
    return true;
  if (used.function == msg::ItemFunction::FUNC_REDUCE_TRADE_TIME && !params.empty()) {
    server.Shared<Voyages>().Shorten(server, text::ParseOr(params.front(), int64_t{0}),
                                     asked.count * text::ParseOr(used.extendParams, int64_t{0}));
    return true;
  }
  if (const auto* board = Find(tableAutoChessMapShopDao, &TableAutoChessMapShop::itemId, used.itemId))
    return server.Shared<AutoChessSearch>().boards.insert(board->mapId), true;
  const auto* mode = Find(tableModuleTimesDao, &TableModuleTimes::itemId, used.itemId);
  if (mode) server.Shared<Attempts>().added[mode->moduleIndex] += asked.count;
  return mode != nullptr;
}

static void ServeUses(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSUseItem& asked) {
    const int itemId = asked.itemId != 0 ? asked.itemId : PlaceOf(me, asked.bagType, asked.index)->itemId;
    const auto* used = tableItemDao.GetById(itemId);
    if (!used || used->function == msg::ItemFunction::FUNC_ADD_HERO_EXP) throw Refusal{"That cannot be used."};
    me.Take(Item(itemId, asked.count));
    CoolDown(me, *used);
    msg::SCUseItem reply{.result = 1, .itemId = itemId};
    constexpr int showsWhatItGave = 2;
    if (!Works(server, *used, asked) && used->useResultType == showsWhatItGave)
      reply.getItems = me.Give(ContentsOf(*used, asked.commonParams, asked.count));
    return reply;
  });
}

static void ServePlaces(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSSortItemContainer& asked) {
    if (asked.bagType != 0) Sort(me, asked.bagType);
    return msg::SCSortItemContainer{true};
  });
  server.Answer([&](const msg::CSCellMove& asked) {
    const int from = asked.fromCellData->bagType, index = asked.fromCellData->index;
    if (from == COMMON_RECYCLING) me.Take(PriceOf(*PlaceOf(me, from, index), true));
    Move(me, from, index, asked.toCellData->bagType);
    return msg::SCCellMove{1};
  });
  server.Answer([&](const msg::CSItemSellRepair& asked) {
    for (const auto& part : asked.items) {
      for (const int index : part->indexs) {
        me.Give(PriceOf(*PlaceOf(me, part->bagType, index)));
        MakeRoomAtTheDealers(me.bags[COMMON_RECYCLING]);
        Move(me, part->bagType, index, COMMON_RECYCLING);
      }
    }
    return msg::SCItemSellRepair{1};
  });
  server.Answer([&](const msg::CSItemBind& asked) {
    PlaceOf(me, asked.cellData->bagType, asked.cellData->index)->bind = true;
    me.SyncBag(asked.cellData->bagType);
    return msg::SCItemBind{1};
  });
  server.Answer([&](const msg::CSBatchIdentifyEquipment& asked) {
    int left = asked.num;
    for (const auto& piece : me.bags[CUSTOM_EQUIP_BAG])
      if (piece && piece->equip && piece->equip->identify == 0 && left-- > 0) piece->equip->identify = 1;
    me.SyncBag(CUSTOM_EQUIP_BAG);
    return msg::SCBatchIdentifyEquipment{};
  });
}

static void ServeFragments(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSItemDebrisCombine& asked) {
    for (const auto& item : asked.items) {
      me.Take(Item(item->id, item->num));
      me.Give(Money(msg::ItemBaseType::HERO_SOUL, SoulsOf(item->id) * item->num));
    }
    return msg::SCItemDebrisCombine{1};
  });
  server.Answer([&](const msg::CSHeroCombine& asked) {
    const auto* hero = tableHeroDao.GetById(asked.heroId);
    if (!hero) throw Refusal{"There is no such hero."};
    me.Take(Item(hero->fragItemId, hero->fragNeedNum));
    me.Give(msg::ItemBase{hero->heroId, msg::ItemBaseType::HERO, 1});
    return msg::SCHeroCombine{};
  });
}

// Of the next cells. Each of a row costs as much as its first one, and a row is a bargain, as is all that is left.
static msg::ItemBase PriceOfCells(const Player& me, int bagType, int count) {
  constexpr int aRow = 4;
  const auto& config = Needed(TableBagConfigBlo::GetTableData(bagType));
  const int first = static_cast<int>(me.bags.at(bagType).size());
  const int locked = HowMany(config.cellTotalNumber) - first;
  if (count < 1 || count > locked) throw Refusal{"There is no more room to buy."};
  int price = 0;
  for (int cell = first; cell < first + count; ++cell)
    price += TableBagConfigBlo::GetBagCellPrice(bagType, count == aRow ? first : cell);
  const bool isBargain = count == aRow || (count == locked && count > aRow);
  const double factor = isBargain ? text::ParseOr(config.rowOffer, 1.) : 1;
  return Money(TableBagConfigBlo::GetBagCellPriceType(bagType, first), ToInt<int>(Round(factor * price)));
}

static void ServeRoom(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSCellBuy& asked) {
    if (!me.bags.contains(asked.bagType)) throw Refusal{"You have no such bag."};
    me.Take(PriceOfCells(me, asked.bagType, asked.count));
    auto& cells = me.bags[asked.bagType];
    cells.resize(cells.size() + asked.count);
    me.SyncBag(asked.bagType);
    return msg::SCCellBuy{1};
  });
  server.Answer([&](const msg::CSBuyStorage& asked) {
    const auto* row = Find(tableStorageBuyDao, &TableStorageBuy::storageType, asked.bagType);
    if (!row || me.bags.contains(asked.bagType)) throw Refusal{"This storage is not for sale."};
    me.Take(Money(row->currencyType, row->currencyNum));
    msg::ContainerUpdateData storage{.bagType = asked.bagType, .totalSize = 24};
    me.bags[asked.bagType].resize(storage.totalSize);
    for (int i = 0; i < storage.totalSize; ++i) storage.cells.push_back(msg::Cell{i});
    return msg::SCBuyStorage{1, storage};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  if (IsNew(server) && !me.isNewcomer) StoreSomething(me);
  for (const auto& stack : me.bags | std::views::values | std::views::join)
    if (stack) stack->cdTime = server.PutRight(stack->cdTime);
  ServeUses(server);
  ServePlaces(server);
  ServeFragments(server);
  ServeRoom(server);
}};
}
