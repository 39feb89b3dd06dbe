#include "protocol/recharge.h"
#include "base/Find.h"
#include "local_servers/SampleActivities.h"
#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleReplies.h"
#include "protocol/gift.h"
#include "protocol/hero.h"
#include "protocol/system.h"
#include "tables/ItemStrings.h"
#include "tables/TableDiscountTicket.h"
#include "tables/TableFirstRecharge.h"
#include "tables/TableVip.h"

// Whoever buys something for real money has paid for it at once.
namespace sample::recharge {
using enum msg::GiftCostTypeEnum;
using enum msg::GiftBuyNumLimitTypeEnum;
using enum msg::MonthCardType;
using Gift = msg::Ref<msg::ActivityGiftInfo>;
using Gifts = std::vector<Gift>;

static msg::ActivityGiftInfo Pack(int id, std::string name, std::string icon, int currency, double price,
                                  int limit = 0) {
  return {.giftId = id,
          .giftType = msg::GiftType::PERMANENT,
          .buyNumLimitType = limit > 0 ? PERSONAL : NO_LIMIT,
          .limitNum = limit,
          .costType = currency,
          .price = price,
          .realPrice = price,
          .discount = 100,
          .rewards = Rewards(id, 4),
          .icon = "gift_" + icon,
          .giftName = std::move(name),
          .refreshType = msg::GiftRefreshType::DAILY};
}

static Gift In(int menu, msg::ActivityGiftInfo gift) {
  gift.menuLabel = menu;
  return gift;
}
static msg::ActivityGiftInfo Cheaper(msg::ActivityGiftInfo gift, double realPrice) {
  gift.realPrice = realPrice;
  gift.discount = static_cast<int>(100 * realPrice / gift.price);
  gift.labelType = msg::GiftLabelTypeEnum::DISCOUNT;
  return gift;
}
static msg::ActivityGiftInfo Popular(msg::ActivityGiftInfo gift) {
  gift.labelType = msg::GiftLabelTypeEnum::HOT_SALE;
  return gift;
}
static msg::ActivityGiftInfo Until(msg::ActivityGiftInfo gift, double hours) {
  gift.endTime = InHours(hours);
  return gift;
}

// By the group that they belong to; 0 are the usual ones.
static std::map<int, Gifts> AllGifts() {
  constexpr int favoured = -1;
  return {
      {32,
       {Pack(9801, "Welcome aboard", "parcel", COLOR_DIAMOND, 0, 1),
        Pack(9802, "First provisions", "bag", RMB, 0.99, 1),
        Cheaper(Pack(9803, "A good start", "chest", RMB, 4.99, 2), 2.99)}},
      {31,
       {Pack(9601, "A ladle a day", "stew", COLOR_DIAMOND, 0, 1),
        Cheaper(Pack(9602, "Mira's chest", "chest", RMB, 9.99, 2), 5.99),
        Pack(9603, "The cat's share", "bag", RMB, 2.99, 1), Pack(9604, "Old charts", "book", BLUE_DIAMOND, 200, 3)}},
      {0,
       {In(1, Pack(9101, "A biscuit a day", "biscuit", COLOR_DIAMOND, 0, 1)),
        In(1, Popular(Pack(9102, "Ship's boy's bundle", "bag", RMB, 0.99, 3))),
        In(1, Until(Cheaper(Pack(9103, "Cook's delight", "stew", RMB, 9.99, 2), 4.99), 20)),
        In(1, Pack(9104, "Boatswain's box", "chest", RMB, 9.99, 1)),
        In(2, Pack(9201, "A round for all", "tavern", COLOR_DIAMOND, 60, 5)),
        In(2, Cheaper(Pack(9202, "Sword lessons", "sword", COLOR_DIAMOND, 200, 3), 120)),
        In(2, Pack(9203, "Captain's library", "book", BLUE_DIAMOND, 300)),
        In(2, Pack(9204, "New boots", "dress", BLUE_DIAMOND, 30, 10)),
        In(2, Popular(Pack(9205, "A week ashore", "island", COLOR_DIAMOND, 450, 1))),
        In(3, Pack(9301, "Planks and pitch", "hammer", RMB, 9.99, 2)),
        In(3, Cheaper(Pack(9302, "A new figurehead", "dragon", RMB, 30, 1), 24)),
        In(3, Until(Pack(9303, "Powder and shot", "cannon", RMB, 2.99, 5), 3)),
        In(3, Pack(9304, "Charts of the coast", "map", COLOR_DIAMOND, 80, 2)),
        In(3, Pack(9305, "A second anchor", "anchor", BLUE_DIAMOND, 150, 1))}},
      {favoured,
       {In(1, Pack(9401, "For your sharpshooter", "bow", RMB, 2.99, 1)),
        In(1, Popular(Pack(9402, "More wind", "ship", RMB, 9.99, 1))),
        In(1, Pack(9403, "A friend for the parrot", "parrot", RMB, 0.99, 1)),
        In(1, Cheaper(Pack(9404, "What you lacked", "puzzle", COLOR_DIAMOND, 80, 1), 40))}},
      {5,
       {In(1, Pack(9501, "Harvest crown", "crown", RMB, 30, 2)),
        In(1, Popular(Pack(9502, "Barrel of plenty", "potion", RMB, 12, 3))),
        In(1, Cheaper(Pack(9503, "Scarecrow's hoard", "treasure", RMB, 68, 1), 45)),
        In(1, Pack(9504, "An apple for everybody", "pie", COLOR_DIAMOND, 0, 1)),
        In(1, Pack(9505, "Lanterns for the deck", "lantern", COLOR_DIAMOND, 120, 2)),
        In(1, Pack(9506, "Dancing shoes", "party", BLUE_DIAMOND, 200, 1))}},
      {7,
       {In(1, Popular(Pack(9701, "Monday's rope", "fishing", RMB, 0.99, 1))),
        In(2, Pack(9702, "Midweek grog", "bottle", COLOR_DIAMOND, 90, 2)),
        In(2, Pack(9703, "Sunday's best", "dress", RMB, 4.99, 1)),
        In(1, Pack(9704, "Tuesday's stew", "stew", COLOR_DIAMOND, 30, 3)),
        In(1, Pack(9705, "Thursday's tale", "book", BLUE_DIAMOND, 60, 2)),
        In(1, Pack(9706, "Friday's luck", "dice", RMB, 2.99, 1))}},
  };
}

constexpr int64_t aDay = 86'400'000;

struct Shop {
  const std::map<int, Gifts> gifts = AllGifts();
  Things tickets = {msg::ItemBase{240101, msg::ItemBaseType::ITEM, 1, 1, false, InHours(30)},
                    msg::ItemBase{240102, msg::ItemBaseType::ITEM, 1, 2, false, InHours(200)}};
  std::map<int, int64_t> cards = {{HOMELAND, InHours(12 * 24)}};  // until when
  int pass = 0;                                                   // for ever: locked, a reward waits, received
  double paid = 0;
  std::set<int> firstDays;
  bool showsFirst = true;
  std::set<std::string> rewarded;  // products whose first purchase was

  auto Saved() { return std::tie(tickets, cards, pass, paid, firstDays, showsFirst, rewarded); }
  int DaysOf(int card) const {
    const auto end = cards.find(card);
    return end == cards.end() ? 0 : static_cast<int>(std::max<int64_t>(end->second - Now() + aDay - 1, 0) / aDay);
  }
  void Extend(int card, int days) { cards[card] = std::max(cards[card], Now()) + days * aDay; }
  Gift Find(int64_t id) const {
    for (const auto& [group, all] : gifts) {
      if (const auto gift = ::Find(all, &msg::ActivityGiftInfo::giftId, id)) return gift;
    }
    throw Refusal{"That is not for sale."};
  }
  Things TicketsFor(const msg::ActivityGiftInfo& gift) const {
    return All(tickets, [&](const msg::ItemBase& ticket) {
      if (ticket.expireTime < Now()) return false;
      const auto* row = tableDiscountTicketDao.GetById(ticket.id);
      return row && (row->type == 1 ? row->usePrice == gift.price : std::ranges::count(row->giftid, gift.giftId) > 0);
    });
  }
};

using States = std::vector<msg::Ref<msg::RewardState>>;
static States FirstRewards(const Shop& shop) {
  enum { Locked = 1, Ready, Taken };
  States states;
  for (const auto* row : tableFirstRechargeDao) {
    const int open = shop.paid > 0 && row->day == 1 ? Ready : Locked;
    states.push_back(msg::RewardState{row->id, shop.firstDays.contains(row->id) ? Taken : open});
  }
  return states;
}

static Gifts Offered(const Shop& shop, int group, const std::map<int, int>& bought) {
  Gifts offered;
  const auto gifts = shop.gifts.find(group);
  if (gifts == shop.gifts.end()) return offered;
  for (const auto& gift : gifts->second) {
    const auto count = bought.find(static_cast<int>(gift->giftId));
    offered.emplace_back(msg::ActivityGiftInfo(*gift))->personalBuyNum = count == bought.end() ? 0 : count->second;
  }
  return offered;
}

static msg::PaymentShop Product(std::string id, std::string name, double price, int diamonds, std::string icon) {
  return {.paymentId = std::move(id),
          .paymentName = std::move(name),
          .needMoney = price,
          .payDiamond = diamonds,
          .moneyType = "USD",
          .paymentType = "once",
          .firstReward = diamonds,
          .icon = std::move(icon)};
}
static msg::PaymentShop Card(int type, double price) {
  return {.paymentId = "card_" + std::to_string(type),
          .paymentName = "a card",
          .needMoney = price,
          .moneyType = "USD",
          .paymentType = "month",
          .monthCardType = static_cast<msg::MonthCardType>(type)};
}

static SampleReplies rechargeEntry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& shop = server.Shared<Shop>();
  auto& bought = server.Keep("gifts bought", std::map<int, int>(), ForToday);
  auto& products = server.KeepForNow(std::vector<msg::Ref<msg::PaymentShop>>{
      Product("diamonds_60", "60 diamonds", 0.99, 60, "one_diamond"),
      Product("diamonds_300", "300 diamonds", 4.99, 300, "few_diamond"),
      Product("diamonds_980", "980 diamonds", 14.99, 980, "bag_gem"),
      Product("diamonds_1980", "1980 diamonds", 29.99, 1980, "small_chest"),
      Product("diamonds_3280", "3280 diamonds", 49.99, 3280, "large_treasure"),
      Product("diamonds_6480", "6480 diamonds", 99.99, 6480, "royal_crown"), Card(TRADE, 4.99), Card(AUTOCHESS, 2.99),
      Card(HOMELAND, 3.99), Card(QUARTERLY, 11.99)});

  const auto pay = [&](double money) {
    shop.paid += money;
    server.PushAfterReply(msg::SCRefreshNewFirstRecharge{shop.showsFirst, FirstRewards(shop)});
  };
  const auto buy = [&, pay](const msg::ActivityGiftInfo& wanted, double price) {
    const Gift gift = shop.Find(wanted.giftId);
    if (gift->buyNumLimitType != NO_LIMIT && bought[wanted.giftId] >= gift->limitNum)
      throw Refusal{"You have had yours."};
    const int cost = static_cast<int>(price);
    if (gift->costType == COLOR_DIAMOND) me.Take(Money(msg::ItemBaseType::DIAMOND, cost));
    if (gift->costType == BLUE_DIAMOND) me.Take(Money(msg::ItemBaseType::COIN3, cost));
    if (gift->costType == RMB) pay(price);
    ++bought[wanted.giftId];
    return msg::SCBuyGiftActivity{me.Give(gift->rewards)};
  };

  const auto tellOfLicence = [&] {
    if (shop.DaysOf(TRADE) + shop.DaysOf(QUARTERLY) > 0)
      server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::MonthCardFlag, "true"}}});
  };

  server.Shared<Activities>().Open(msg::ActivityType::MonthCardRebate);
  server.AtLogin([&] { server.Push(msg::SCRefreshNewFirstRecharge{shop.showsFirst, FirstRewards(shop)}); });

  // --- diamonds and cards
  server.Answer([&](const msg::CSPaymentShopList&) {
    msg::SCPaymentShopList list;
    for (const auto& product : products)
      list.shops.emplace_back(msg::PaymentShop(*product))->receiveFirstReward =
          shop.rewarded.contains(product->paymentId);
    return list;
  });
  server.AtLogin(tellOfLicence);
  server.Answer([&, pay, tellOfLicence](const msg::CSSDKRecharge& asked) {
    const auto product = Find(products, &msg::PaymentShop::paymentId, asked.paymentId);
    if (!product) throw Refusal{"That is not for sale."};
    pay(product->needMoney);
    server.Shared<Deeds>().Note(Deeds::PayMoney, std::max<int>(1, product->payDiamond));  // cards bring none
    if (product->monthCardType) shop.Extend(product->monthCardType, product->monthCardType == QUARTERLY ? 90 : 30);
    tellOfLicence();
    const bool isFirst = shop.rewarded.insert(product->paymentId).second;
    const int diamonds = product->payDiamond + (isFirst ? int{product->firstReward} : 0);
    me.info.vipExp += product->payDiamond;
    for (const auto* row : tableVipDao)
      if (row->needExp <= me.info.vipExp) me.info.vipLevel = std::max(me.info.vipLevel, row->level);
    if (diamonds) me.Give(Money(msg::ItemBaseType::DIAMOND, diamonds));
    if (product->monthCardType == TRADE) me.Give(Rewards(3));
    server.PushAfterReply(msg::SCPayRechargeSuccess{diamonds});
    return msg::SCSDKRecharge{.paymentId = product->paymentId,
                              .orderId = "sample",
                              .payDiamond = product->payDiamond,
                              .payName = product->paymentName,
                              .needMoney = product->needMoney,
                              .moneyType = product->moneyType};
  });
  server.Reply(msg::SCGetMonthPayScore{-1});
  server.Answer([&](const msg::CSTopUpRebate&) {
    return msg::SCTopUpRebate{static_cast<float>(shop.paid), static_cast<float>(shop.paid / 10)};
  });
  server.Answer([&](const msg::CSGetMonthCardActivity&) {
    const int days = shop.DaysOf(TRADE);
    const auto status = days > 0 ? msg::MonthCardStatus::GET_REWARDS : msg::MonthCardStatus::NEED_PAY;
    return msg::SCGetMonthCardActivity{{msg::MonthCardActivity{.paymentId = "card_1",
                                                               .status = status,
                                                               .leftDay = days,
                                                               .diamond = 100,
                                                               .signCount = 2,
                                                               .needMoney = 4.99,
                                                               .receivedFirstReward = days > 0,
                                                               .showLabel = "With it this week",
                                                               .extraRewards = Rewards(3)}}};
  });
  server.Answer([&](const msg::CSGetSpecialMonthCardActivity& asked) {
    const int days = shop.DaysOf(asked.monthCardType);
    return msg::SCGetSpecialMonthCardActivity{
        {msg::SpecialMonthCardActivity{.paymentId = "card_" + std::to_string(asked.monthCardType),
                                       .status = days > 0 ? 1 : 0,
                                       .leftDay = days,
                                       .needMoney = asked.monthCardType == QUARTERLY ? 11.99 : 2.99,
                                       .intParamOne = {50},
                                       .intParamTwo = {9002}}}};
  });
  server.Answer([&](const msg::CSForeverPassEnter&) { return msg::SCForeverPassEnter{.isGet = shop.pass}; });
  server.Answer([&](const msg::CSForeverPassUnlock&) {
    shop.pass = 1;
    return msg::SCForeverPassUnlock{1};
  });
  server.Answer([&](const msg::CSForeverPassGetReward&) {
    if (std::exchange(shop.pass, 2) != 1) throw Refusal{"There is nothing to take."};
    return msg::SCForeverPassGetReward{1, me.Give(Rewards(5))};
  });

  // --- gifts
  server.Answer([&](const msg::CSGetAllGiftLeft&) {
    return msg::SCGetAllGiftLeft{{5, 7}, {msg::GiftLeftInfo{5, InHours(75)}, msg::GiftLeftInfo{7, InHours(40)}}};
  });
  server.Answer([&](const msg::CSGetGiftActivityInfo& asked) {
    return msg::SCGetGiftActivityInfo{Offered(shop, std::max(asked.titleId, 0), bought), asked.titleId};
  });
  server.Answer(
      [&](const msg::CSGetBIGiftActivityInfo&) { return msg::SCGetBIGiftActivityInfo{Offered(shop, -1, bought)}; });
  server.Answer([&, buy](const msg::CSBuyGiftActivity& asked) {
    const Gift gift = shop.Find(asked.giftId);
    return buy(*gift, gift->realPrice);
  });
  server.Answer([&](const msg::CSGetDiscountTicketList&) { return msg::SCGetDiscountTicketList{shop.tickets}; });
  server.Answer([&](const msg::CSCheckDiscountTicket& asked) {
    return msg::SCCheckDiscountTicket{shop.TicketsFor(*shop.Find(asked.giftId)), 0};
  });
  server.Answer([&, buy](const msg::CSSelectDiscountType& choice) {
    std::erase_if(shop.tickets, [&](const auto& ticket) {
      return ticket->id == choice.itemId && ticket->expireTime == choice.itemExpireTime;
    });
    const Gift gift = shop.Find(choice.giftId);
    const auto* ticket = tableDiscountTicketDao.GetById(choice.itemId);
    server.Push(buy(*gift, ticket ? gift->price * ticket->discount : gift->realPrice));
  });

  // --- the first payment
  server.Answer([&](const msg::CSReceiveNewFirstRecharge& asked) {
    const auto* row = tableFirstRechargeDao.GetById(asked.rewardId);
    if (!row || !shop.firstDays.insert(asked.rewardId).second) throw Refusal{"There is nothing to take."};
    shop.showsFirst = false;
    return msg::SCReceiveNewFirstRecharge{FirstRewards(shop), me.Give(CommonMethod::ParseItemBase(row->reward))};
  });
  server.Reply(msg::SCReceiveFirstRechargeReward{2});
}};
}
