#include "base/Cells.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Audits.h"
#include "local_servers/state/Deeds.h"
#include "protocol/player_shop.h"
#include "tables/TablePlayerDealConfig.h"
#include "tables/TableTradeConfig.h"

// A harbour full of shops, and the one that the player may open.
namespace sample::player_shops {
using Offers = std::vector<msg::Ref<msg::PlayerShopItem>>;
using enum msg::PlayerShopCommodityState;
constexpr int purchasesADay = 20;
constexpr int64_t minute = 60'000;
constexpr int mostAbove = 1000;  // the usual price, in ten-thousandths: who asks more than that sells nothing

struct Quay {
  Offers others;
  msg::PlayerShopInfo mine{.curCellNum = int{TableTradeConfig::PlayerShopInitCell},
                           .maintainMoney = int{TableTradeConfig::PlayerShopCellMaintain}};
  int64_t nextOrder = 9000;
  int bought = 0;
  int upkeepPaid = Deeds::Today();
  std::set<int64_t> watched;  // orders of others

  auto Saved() { return std::tie(mine, nextOrder, bought, upkeepPaid, watched); }
};

static int UsualPrice(int itemId) {
  const auto* row = tablePlayerDealConfigDao.GetById(itemId);
  const auto cell = row && !row->defaultPrice.empty() ? row->defaultPrice.front() : std::string_view("1,10");
  return text::ParseOr(cell.substr(cell.find(',') + 1), 10);
}
static int MostPaidFor(int itemId) { return UsualPrice(itemId) * (10'000 + mostAbove) / 10'000; }
static bool IsPrecious(const TablePlayerDealConfig& row) { return row.isbargain == 1 || row.itemLogicType == 1300; }

// Goods on display are for sale once their time is over.
static void CountDisplay(msg::PlayerShopItem& goods) {
  if (goods.state != Publicity) return;
  const int64_t end = goods.sellStartTime + TableTradeConfig::PlayerShopPublicityTime * minute;
  goods.publicityLeftTimes = std::max<int64_t>(0, end - Now());
  if (end > Now()) return;
  goods.state = OnSell;
  goods.isPublicity = false;
  goods.sellStartTime = end;
}

// New goods come as often as a display lasts. After tax and fee nobody earns by selling them again.
static Offers AllOffers() {
  const int64_t displayed = TableTradeConfig::PlayerShopPublicityTime * minute, dawn = Now() / displayed * displayed;
  Offers offers;
  int64_t order = 100;
  for (const auto* row : tablePlayerDealConfigDao.CacheList()) {
    const int sellers = 1 + row->itemId % 13;
    for (int i = 0; i < sellers; ++i) {
      const auto seller = Other(i * 3 + row->itemId % 7);
      const bool isOnDisplay = IsPrecious(*row) && i % 2 == 1;
      auto thing = Stack(row->itemId, 1, 70'000 + order);
      thing.itemType = row->itemLogicType;
      const int count = row->itemLogicType == 1001 && !IsPrecious(*row) ? 1 + (i * 5) % 17 : 1;
      offers.push_back(msg::PlayerShopItem{.item = thing,
                                           .itemPrice = UsualPrice(row->itemId) * (104 + 3 * i) / 100,
                                           .itemCount = count,
                                           .isPublicity = isOnDisplay,
                                           .sellStartTime = dawn - 15 * minute * i,
                                           .attentionCount = static_cast<int>(order % 9),
                                           .orderId = order,
                                           .sellerId = seller.playerId,
                                           .type = row->itemLogicType,
                                           .state = isOnDisplay ? Publicity : OnSell,
                                           .isPrecious = IsPrecious(*row),
                                           .sellerName = seller.nickName});
      ++order;
    }
  }
  return offers;
}

// One page of those that fit, and how many pages there are.
template <class Test>
static std::pair<Offers, int> PageOf(const Offers& all, int page, Test fits) {
  page = std::clamp(page, 0, 1000);  // whatever was asked for
  const int perPage = TableTradeConfig::PlayerShopPageShowCount;
  Offers fitting, shown;
  for (const auto& each : all) {
    CountDisplay(*each);
    if (each->itemCount > 0 && fits(*each)) fitting.push_back(each);
  }
  for (int i = page * perPage; i < std::min<int>((page + 1) * perPage, static_cast<int>(fitting.size())); ++i)
    shown.push_back(fitting[static_cast<size_t>(i)]);
  return {shown, (static_cast<int>(fitting.size()) + perPage - 1) / perPage};
}

static msg::PlayerShopItem& OrderOf(const Offers& goods, int64_t orderId) {
  for (const auto& each : goods)
    if (each->orderId == orderId) return *each;
  throw Refusal{"These goods are gone."};
}

static std::vector<msg::Ref<msg::PlayerShopOnSellInfo>> CountsOf(const Quay& quay, const std::vector<int>& ids) {
  std::vector<msg::Ref<msg::PlayerShopOnSellInfo>> counts;
  for (const int id : ids) {
    const auto count = std::ranges::count_if(quay.others, [id](const auto& each) {
      return each->item->itemId == id && !each->isPublicity && each->itemCount > 0;
    });
    counts.push_back(msg::PlayerShopOnSellInfo{id, static_cast<int>(count)});
  }
  return counts;
}

static void ServeOffers(GameServer& server, Quay& quay) {
  server.Show([&](const msg::CSGetAllItemsCountById& asked) {
    return msg::SCGetAllItemsCountById{CountsOf(quay, asked.itemIds), asked.isPublicity};
  });
  server.Show([&](const msg::CSGetAllItemsCountBySearch& asked) {
    return msg::SCGetAllItemsCountBySearch{CountsOf(quay, asked.itemIds), asked.isPublicity};
  });
  server.Show([&](const msg::CSGetPlayerShopItemList& asked) {
    const auto [goods, pages] = PageOf(quay.others, asked.curPageIndex, [&](const msg::PlayerShopItem& each) {
      return each.item->itemId == asked.itemId && each.isPublicity == asked.isPublicity;
    });
    return msg::SCGetPlayerShopItemList{goods, pages, asked.curPageIndex, asked.isPublicity};
  });
  server.Show([&](const msg::CSGetMyAttentionGoods& asked) {
    const auto [goods, pages] =
        PageOf(quay.others, asked.curPageIndex, [](const msg::PlayerShopItem& each) { return each.isAttention; });
    return msg::SCGetMyAttentionGoods{goods, pages, asked.curPageIndex};
  });
  server.Show([&](const msg::CSGetAllPublicityGoods& asked) {
    const auto [goods, pages] =
        PageOf(quay.others, asked.curPageIndex, [](const msg::PlayerShopItem& each) { return each.isPublicity; });
    return msg::SCGetAllPublicityGoods{goods, pages, asked.curPageIndex};
  });
}

static const msg::PlayerShopItem& Watch(Quay& quay, int64_t orderId, bool isWatched) {
  auto& goods = OrderOf(quay.others, orderId);
  if (goods.isAttention == isWatched) return goods;
  goods.isAttention = isWatched;
  goods.attentionCount = goods.attentionCount + (isWatched ? 1 : -1);
  if (isWatched) {
    quay.watched.insert(orderId);
  } else {
    quay.watched.erase(orderId);
  }
  return goods;
}

static void ServePurchases(GameServer& server, Quay& quay) {
  server.Show(
      [&](const msg::CSGetPlayerShopBuyCount&) { return msg::SCGetPlayerShopBuyCount{purchasesADay, quay.bought}; });
  server.Answer([&](const msg::CSAttentionItem& asked) {
    return msg::SCAttentionItem{Watch(quay, asked.commodityId, true), asked.isPublicity};
  });
  server.Answer([&](const msg::CSCancleAttentionItem& asked) {
    return msg::SCCancleAttentionItem{Watch(quay, asked.commodityId, false), asked.isPublicity};
  });
  server.Answer([&](const msg::CSPlayerShopBuyItem& asked) {
    auto& me = PlayerOf(server);
    auto& goods = OrderOf(quay.others, asked.commodityId);
    if (quay.bought >= purchasesADay) throw Refusal{"The shops sell you nothing more today."};
    if (asked.itemNum < 1 || asked.itemNum > goods.itemCount) throw Refusal{"There are not so many."};
    me.Take(Money(TableTradeConfig::PlayerShopCurrency, goods.itemPrice * asked.itemNum));
    goods.itemCount = goods.itemCount - asked.itemNum;
    ++quay.bought;
    me.Give(msg::ItemBase{.id = goods.item->itemId, .type = goods.type, .num = asked.itemNum});
    return msg::SCPlayerShopBuyItem{goods};
  });
}

static void SetFunds(msg::PlayerShopInfo& shop, int64_t money) {
  shop.money = money;
  shop.shopCanGetOutMoney = std::max<int64_t>(0, money - TableTradeConfig::PlayerShopCreateFunds);
}

static void PayUpkeep(Quay& quay) {
  const int days = std::max(Deeds::Today() - quay.upkeepPaid, 0);
  quay.upkeepPaid += days;
  if (quay.mine.isOpened) SetFunds(quay.mine, std::max<int64_t>(0, quay.mine.money - days * quay.mine.maintainMoney));
}

// What others have bought since it was put on the shelf waits for the audit.
static void SellToCustomers(msg::PlayerShopItem& goods, Audits::Sales& sales, int64_t until) {
  if (goods.itemPrice > MostPaidFor(goods.item->itemId)) return;
  constexpr int64_t nextCustomer = 20 * minute;
  const int64_t customers = (until - goods.sellStartTime) / nextCustomer;
  for (int sold = goods.item->itemNumber - goods.itemCount; sold < customers && goods.itemCount > 0;) {
    const int tax = static_cast<int>(int64_t{goods.itemPrice} * TableTradeConfig::PlayerShopTax / 10'000);
    Audits::Enter(sales, goods.itemPrice - tax, goods.sellStartTime + ++sold * nextCustomer);
    goods.itemCount = goods.itemCount - 1;
  }
}

// The own shop as it is by now: displays end, customers come, and what was audited is in the funds.
static msg::PlayerShopInfo& MineByNow(GameServer& server, Quay& quay) {
  auto& shop = quay.mine;
  auto& sales = server.Shared<Audits>().ofShop;
  PayUpkeep(quay);
  for (const auto& goods : shop.itemList) {
    CountDisplay(*goods);
    if (goods->state != OnSell) continue;
    const int64_t end = goods->sellStartTime + TableTradeConfig::PlayerShopSellTime * 60 * minute;
    SellToCustomers(*goods, sales, std::min(Now(), end));
    if (end <= Now()) goods->state = Timeout;
  }
  std::erase_if(shop.itemList, [](const auto& goods) { return goods->itemCount == 0; });
  SetFunds(shop, shop.money + Audits::TakeReady(sales));
  return shop;
}

// A piece of equipment lies in the shop, and comes back, with all that was done to it.
static msg::Ref<msg::Item> TakePiece(Player& me, int64_t guid) {
  using enum msg::BagType;
  for (auto& place : me.bags[CUSTOM_EQUIP_BAG]) {
    if (!place || place->itemGuid != guid) continue;
    auto piece = std::exchange(place, nullptr);
    me.SyncBag(CUSTOM_EQUIP_BAG);
    return piece;
  }
  return nullptr;
}
static void PutBack(Player& me, const msg::Ref<msg::Item>& piece) {
  using enum msg::BagType;
  me.FreePlaceIn(CUSTOM_EQUIP_BAG) = piece;
  me.SyncBag(CUSTOM_EQUIP_BAG);
}

static void ServeOwnShop(GameServer& server, Quay& quay) {
  server.Answer([&](const msg::CSGetShopInfo&) { return msg::SCGetShopInfo{MineByNow(server, quay)}; });
  server.Answer([&](const msg::CSSetUpShop& asked) {
    PlayerOf(server).Take(Money(msg::ItemBaseType::COIN3, TableTradeConfig::PlayerShopCreateCost));
    quay.mine.isOpened = true;
    quay.mine.shopName = asked.storeName;
    quay.mine.shopId = 4711;
    quay.mine.startTime = Now();
    quay.upkeepPaid = Deeds::Today();
    SetFunds(quay.mine, TableTradeConfig::PlayerShopCreateFunds);
    return msg::SCSetUpShop{quay.mine};
  });
  server.Answer([&](const msg::CSUnlockShopPostion&) {
    const auto prices = Cells<int, int>(TableTradeConfig::PlayerShopAddCellCost);
    const int added = quay.mine.curCellNum + 1;
    const auto next = std::ranges::find_if(prices, [=](const auto& cell) { return std::get<0>(cell) == added; });
    if (next == prices.end()) throw Refusal{"There is no room for another shelf."};
    PlayerOf(server).Take(Money(msg::ItemBaseType::COIN2, std::get<1>(*next)));
    quay.mine.curCellNum = added;
    return msg::SCUnlockShopPostion{quay.mine};
  });
  server.Answer([&](const msg::CSChangeShopName& asked) {
    quay.mine.shopName = asked.name;
    return msg::SCChangeShopName{true};
  });
}

static void ServeFunds(GameServer& server, Quay& quay) {
  const auto move = [&](int money) {
    auto& me = PlayerOf(server);
    if (-money > MineByNow(server, quay).shopCanGetOutMoney) throw Refusal{"There is not so much in the till."};
    if (money > 0)
      me.Take(Money(TableTradeConfig::PlayerShopCurrency, money));
    else
      me.Give(Money(TableTradeConfig::PlayerShopCurrency, -money));
    SetFunds(quay.mine, quay.mine.money + money);
  };
  server.Answer([=, &quay](const msg::CSPutIntoShopMoney& asked) {
    move(asked.money);
    return msg::SCPutIntoShopMoney{quay.mine.money, static_cast<int>(quay.mine.shopCanGetOutMoney)};
  });
  server.Answer([=, &quay](const msg::CSGetOutShopMoney& asked) {
    move(-asked.money);
    return msg::SCGetOutShopMoney{quay.mine.money, static_cast<int>(quay.mine.shopCanGetOutMoney)};
  });
}

static void ServePrices(GameServer& server, Quay& quay) {
  server.Answer([&](const msg::CSOtherPlayerSellItem& asked) {
    const auto* row = tablePlayerDealConfigDao.GetById(asked.itemId);
    msg::SCOtherPlayerSellItem told{.itemId = asked.itemId,
                                    .maxLimit = mostAbove,
                                    .minLimit = 3000,
                                    .limitValue = 500,
                                    .type = row ? row->itemLogicType : 1001,
                                    .price = UsualPrice(asked.itemId)};
    for (const auto& each : quay.others)
      if (each->item->itemId == asked.itemId && told.itemList.size() < 8)
        told.itemList.push_back(msg::OthersSellItemInfo{.orderId = each->orderId,
                                                        .itemId = asked.itemId,
                                                        .itemNum = each->itemCount,
                                                        .itemType = each->type,
                                                        .price = each->itemPrice,
                                                        .isInSelling = true});
    return told;
  });
  server.Show([](const msg::CSPlayerShopTopDealingList& asked) {
    msg::SCPlayerShopTopDealingList deals;
    for (const int id : {219102, 230101, 215001, 230102})
      if (asked.requestDay < 4)
        deals.list.push_back(msg::PlayerShopTopDealing{id, 9 - asked.requestDay, 400 + id % 97, 1001});
    return deals;
  });
}

static msg::PlayerShopItem PutUp(Player& me, const msg::CSSellItem& asked) {
  const auto* row = tablePlayerDealConfigDao.GetById(asked.itemId);
  const bool isPrecious = row && IsPrecious(*row);
  const int price = isPrecious ? asked.priceAdd : UsualPrice(asked.itemId) * (10'000 + asked.priceAdd) / 10'000;
  if (price < 1) throw Refusal{"It needs a price."};
  if (const int most = MostPaidFor(asked.itemId); price > most)
    throw Refusal{fmt::format("Nobody pays more than {} for that.", most)};
  const int64_t fee = int64_t{price} * asked.itemNum * TableTradeConfig::PlayerShopSellFee / 10'000;
  me.Take(Money(TableTradeConfig::PlayerShopCurrency, static_cast<int>(fee)));
  msg::Ref<msg::Item> thing = TakePiece(me, asked.guid);
  if (!thing) {
    me.Take(msg::ItemBase{.id = asked.itemId, .type = asked.itemType, .num = asked.itemNum});
    thing = Stack(asked.itemId, asked.itemNum, asked.guid);
  }
  return {.item = thing,
          .itemPrice = price,
          .itemCount = asked.itemNum,
          .isPublicity = isPrecious,
          .sellStartTime = Now(),
          .attentionCount = 3,
          .sellerId = me.info.playerId,
          .type = asked.itemType,
          .state = isPrecious ? Publicity : OnSell,
          .isPrecious = isPrecious,
          .sellerName = me.info.nickName};
}

static void ServeShelves(GameServer& server, Quay& quay) {
  server.Answer([&](const msg::CSSellItem& asked) {
    const auto& shop = MineByNow(server, quay);
    if (std::cmp_greater_equal(shop.itemList.size(), shop.curCellNum)) throw Refusal{"All shelves are full."};
    auto goods = PutUp(PlayerOf(server), asked);
    goods.orderId = quay.nextOrder++;
    quay.mine.itemList.push_back(goods);
    return msg::SCSellItem{MineByNow(server, quay)};
  });
  server.Answer([&](const msg::CSTakeOutSellItem& asked) {
    auto& me = PlayerOf(server);
    const auto goods = OrderOf(MineByNow(server, quay).itemList, asked.orderId);
    std::erase_if(quay.mine.itemList, [&](const auto& each) { return each->orderId == asked.orderId; });
    if (goods.item->equip) {
      PutBack(me, goods.item);
    } else {
      me.Give(msg::ItemBase{.id = goods.item->itemId, .type = goods.type, .num = goods.itemCount});
    }
    return msg::SCTakeOutSellItem{quay.mine};
  });
  server.Answer([&](const msg::CSPlayShopCommodityReset& asked) {
    auto& goods = OrderOf(quay.mine.itemList, asked.commodityId);
    goods.state = OnSell;
    goods.sellStartTime = Now();
    goods.item->itemNumber = int{goods.itemCount};
    return msg::SCPlayShopCommodityReset{goods};
  });
}

// The player has sold before: something is on sale, on display, and back from the shelf.
static void OpenShop(Quay& quay, const Player& me) {
  quay.bought = 2;
  for (const auto& each : quay.others)
    if (each->orderId % 11 == 0) quay.watched.insert(each->orderId);
  quay.mine.isOpened = true;
  quay.mine.shopName = "Salt & Co";
  quay.mine.shopId = 4711;
  quay.mine.startTime = InHours(-900);
  SetFunds(quay.mine, 26'000);
  for (const auto state : {OnSell, Publicity, Timeout}) {
    const int id = state == Publicity ? 217802 : state == OnSell ? 230102 : 219103;
    const int count = state == Publicity ? 1 : 6;
    quay.mine.itemList.push_back(msg::PlayerShopItem{.item = Stack(id, count, 80'000 + id),
                                                     .itemPrice = UsualPrice(id),
                                                     .itemCount = count,
                                                     .isPublicity = state == Publicity,
                                                     .sellStartTime = InHours(state == Publicity ? -5 : 0),
                                                     .attentionCount = count,
                                                     .orderId = quay.nextOrder++,
                                                     .sellerId = me.info.playerId,
                                                     .type = 1001,
                                                     .state = state,
                                                     .isPrecious = state == Publicity,
                                                     .sellerName = me.info.nickName});
  }
}

static SampleReplies entry{[](GameServer& server) {
  auto& quay = server.Keep(Quay());
  quay.others = AllOffers();
  server.EachDay([&] { quay.bought = 0; });
  if (const auto& me = PlayerOf(server); quay.mine.shopId == 0 && !me.isNewcomer) OpenShop(quay, me);
  for (const auto& goods : quay.mine.itemList) goods->sellStartTime = server.PutRight(goods->sellStartTime);
  for (const auto& sale : server.Shared<Audits>().ofShop) sale->startTime = server.PutRight(sale->startTime);
  for (const auto& each : quay.others) {
    each->isAttention = quay.watched.contains(each->orderId);
    each->attentionCount = each->attentionCount + each->isAttention;
  }
  server.Answer([](const msg::CSDealingRelieveLimit&) { return msg::SCDealingRelieveLimit{.requestType = 1}; });
  ServeOffers(server, quay);
  ServePurchases(server, quay);
  ServeOwnShop(server, quay);
  ServeFunds(server, quay);
  ServePrices(server, quay);
  ServeShelves(server, quay);
}};
}
