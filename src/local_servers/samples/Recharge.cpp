#include "protocol/recharge.h"
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/samples/GiftPacks.h"
#include "local_servers/state/Activities.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Home.h"
#include "local_servers/state/Mails.h"
#include "local_servers/state/Memberships.h"
#include "local_servers/state/RedDots.h"
#include "protocol/hero.h"
#include "protocol/system.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableDiscountTicket.h"
#include "tables/TableFirstRecharge.h"
#include "tables/TableGiftLeftType.h"
#include "tables/TableGiftPermanentConfig.h"
#include "tables/TableHero.h"
#include "tables/TableVip.h"

// Whoever buys something for real money has paid for it at once.
namespace sample::recharge {
using enum msg::MonthCardType;
using Gift = msg::Ref<msg::ActivityGiftInfo>;
using Product = msg::PaymentShop;
constexpr int diamondsADay = 100;  // for a licence
constexpr int licences[] = {TRADE, QUARTERLY};
constexpr auto investment = "invest";

struct CashDesk {
  explicit CashDesk(GameServer& server) : cards(server.Shared<Memberships>().ends) {
    cards = Past(server, std::map<int, int64_t>{{HOMELAND, InHours(12 * 24)}});
  }

  Things tickets = {msg::ItemBase{240101, msg::ItemBaseType::ITEM, 1, 1, false, InHours(30)},
                    msg::ItemBase{240102, msg::ItemBaseType::ITEM, 1, 2, false, InHours(200)}};
  std::map<int, int64_t>& cards;
  int pass = 0;  // for ever: locked, a reward waits, received
  double paid = 0;
  std::set<int> firstDays;         // of the first payment, whose rewards were taken
  int firstPaidOn = 0;             // the day, as `Deeds` count them
  std::set<std::string> rewarded;  // products whose first purchase was
  std::map<int, int> sentUntil{};  // the last day whose diamonds were sent, by licence

  auto Saved() { return std::tie(tickets, cards, pass, paid, firstDays, firstPaidOn, rewarded, sentUntil); }
};

// Of what is paid for in a week, some comes back.
struct Rebate {
  static constexpr Span span = ForThisWeek;
  int paid = 0;  // diamonds
  int Back() const { return paid / 10; }
};

static void PayRebate(GameServer& server, const Rebate& rebate) {
  if (rebate.Back() == 0) return;
  server.Shared<Post>().deliver({.title = "Some of it comes back",
                                 .content = fmt::format("You have paid for {} diamonds last week.", rebate.paid),
                                 .sender = "Harbour office",
                                 .itemBases = {Money(msg::ItemBaseType::DIAMOND, rebate.Back())}});
}

// --- what is paid

enum FirstReward { Locked = 1, Ready, Taken };
static FirstReward StateOf(const CashDesk& desk, const TableFirstRecharge& row) {
  if (desk.firstDays.contains(row.id)) return Taken;
  return desk.paid > 0 && row.day <= Deeds::Today() + 1 - desk.firstPaidOn ? Ready : Locked;
}

static msg::SCRefreshNewFirstRecharge FirstPayment(const CashDesk& desk) {
  msg::SCRefreshNewFirstRecharge told;
  for (const auto* row : tableFirstRechargeDao) {
    const auto state = StateOf(desk, *row);
    told.states.push_back(msg::RewardState{row->id, state});
    if (state != Taken) told.needShow = true;
  }
  return told;
}

static void ServeFirstPayment(GameServer& server) {
  auto& desk = server.Shared<CashDesk>();
  desk.firstPaidOn = std::min(desk.firstPaidOn, Deeds::Today());  // else a clock was ahead
  server.TellToday([&] { server.Push(FirstPayment(desk)); });
  server.Answer([&](const msg::CSReceiveNewFirstRecharge& asked) {
    const auto* row = tableFirstRechargeDao.GetById(asked.rewardId);
    if (!row || StateOf(desk, *row) != Ready) throw Refusal{"There is nothing to take."};
    desk.firstDays.insert(asked.rewardId);
    server.PushAfterReply(FirstPayment(desk));  // the client takes it for over after each of its rewards
    return msg::SCReceiveNewFirstRecharge{FirstPayment(desk).states,
                                          PlayerOf(server).Give(CommonMethod::ParseItemBase(row->reward))};
  });
  server.Reply(msg::SCReceiveFirstRechargeReward{2});
}

// --- cards

static void TellOfCards(GameServer& server) {
  using enum msg::KeyValueEnum;
  const auto& cards = server.Shared<Memberships>();
  server.Shared<Home>().own.monthCardTime = cards.EndOf(HOMELAND);
  msg::SCKVInfo told{{msg::KeyValueEntry{HomeLandMonthCardFlag, fmt::to_string(cards.EndOf(HOMELAND))}}};
  if (std::ranges::any_of(licences, [&](int card) { return cards.Has(card); }))
    told.entrys.push_back(msg::KeyValueEntry{MonthCardFlag, "true"});
  server.Push(told);
}

// Also for the days on which nobody looked.
static void SendDiamonds(GameServer& server) {
  auto& desk = server.Shared<CashDesk>();
  int days = 0;
  for (const int card : licences) {
    const int last = std::min(Deeds::Today(), Deeds::DayAt(server.Shared<Memberships>().EndOf(card)) - 1);
    int& sent = desk.sentUntil.try_emplace(card, Deeds::Today() - 1).first->second;
    days += std::max(last - sent, 0);
    sent = std::max(sent, last);
  }
  if (days == 0) return;
  server.Shared<Post>().deliver({.title = "Trade licence",
                                 .content = fmt::format("Your diamonds, Captain: {} for each day.", diamondsADay),
                                 .sender = "Harbour office",
                                 .itemBases = {Money(msg::ItemBaseType::DIAMOND, days * diamondsADay)}});
}

// The hero who comes with the first licence brings fragments to whoever has them already.
static void SendHero(Player& me) {
  const auto* hero = tableHeroDao.GetById(text::ParseOr(TableConfig::MonthCardHeroReward, 0));
  if (!hero) return;
  const bool isThere = Find(me.heroes, &msg::Hero::heroId, hero->heroId) != nullptr;
  me.Give(isThere ? Item(hero->fragItemId, hero->fragNeedNum)
                  : msg::ItemBase{hero->heroId, msg::ItemBaseType::HERO, 1});
}

static void TakeCard(GameServer& server, int card, bool isFirst) {
  auto& cards = server.Shared<Memberships>();
  if (!cards.Has(card)) server.Shared<CashDesk>().sentUntil[card] = Deeds::Today() - 1;
  cards.Extend(card, card == QUARTERLY ? 90 : 30);
  TellOfCards(server);
  SendDiamonds(server);
  if (card != TRADE) return;
  PlayerOf(server).Give(Rewards(3));
  if (isFirst) SendHero(PlayerOf(server));
}

// --- what is for sale

static Product Diamonds(double price, int diamonds, std::string icon) {
  return {.paymentId = fmt::format("diamonds_{}", diamonds),
          .paymentName = fmt::format("{} diamonds", diamonds),
          .needMoney = price,
          .payDiamond = diamonds,
          .moneyType = "USD",
          .paymentType = "once",
          .firstReward = diamonds,
          .icon = std::move(icon)};
}
static Product Card(int type, double price) {
  return {.paymentId = fmt::format("card_{}", type),
          .paymentName = "a card",
          .needMoney = price,
          .moneyType = "USD",
          .paymentType = "month",
          .monthCardType = static_cast<msg::MonthCardType>(type)};
}

static std::vector<Product> Products() {
  return {Diamonds(0.99, 60, "one_diamond"),
          Diamonds(4.99, 300, "few_diamond"),
          Diamonds(14.99, 980, "bag_gem"),
          Diamonds(29.99, 1980, "small_chest"),
          Diamonds(49.99, 3280, "large_treasure"),
          Diamonds(99.99, 6480, "royal_crown"),
          Card(TRADE, 4.99),
          Card(AUTOCHESS, 2.99),
          Card(HOMELAND, 3.99),
          Card(QUARTERLY, 11.99)};
}

static Product ProductOf(const std::string& paymentId) {
  if (paymentId == investment)
    return {.paymentId = investment,
            .paymentName = "an investment",
            .needMoney = static_cast<double>(TableConfig::activityInvestMoney),
            .moneyType = "USD"};
  const auto products = Products();
  const auto* product = Find(products, &Product::paymentId, paymentId);
  return product ? *product : throw Refusal{"That is not for sale."};
}

static void ServeProducts(GameServer& server) {
  auto& desk = server.Shared<CashDesk>();
  server.Show([&](const msg::CSPaymentShopList&) {
    msg::SCPaymentShopList list;
    for (const auto& product : Products())
      list.shops.emplace_back(product)->receiveFirstReward = desk.rewarded.contains(product.paymentId);
    return list;
  });
  server.Answer([&](const msg::CSSDKRecharge& asked) {
    const Product product = ProductOf(asked.paymentId);
    const bool isFirst = desk.rewarded.insert(product.paymentId).second;
    NotePayment(server, product.needMoney, product.payDiamond);
    if (product.monthCardType) TakeCard(server, product.monthCardType, isFirst);
    if (product.paymentId == investment) {
      server.Shared<Deeds>().Note(Deeds::Invest);
      server.PushAfterReply(
          msg::SCGetActivityDetail{server.Shared<Activities>().DetailOf(msg::ActivityType::Investment)});
    }
    const int diamonds = product.payDiamond + (isFirst ? int{product.firstReward} : 0);
    if (diamonds) PlayerOf(server).Give(Money(msg::ItemBaseType::DIAMOND, diamonds));
    server.PushAfterReply(msg::SCPayRechargeSuccess{diamonds});
    return msg::SCSDKRecharge{.paymentId = product.paymentId,
                              .orderId = "sample",
                              .payDiamond = product.payDiamond,
                              .payName = product.paymentName,
                              .needMoney = product.needMoney,
                              .moneyType = product.moneyType};
  });
  server.Reply(msg::SCGetMonthPayScore{-1});
  const auto& rebate = server.Shared<Rebate>();
  server.WhenOver(rebate, [&] { PayRebate(server, rebate); });
  server.Show([&](const msg::CSTopUpRebate&) {
    return msg::SCTopUpRebate{static_cast<float>(rebate.paid), static_cast<float>(rebate.Back())};
  });
}

static void ServeCards(GameServer& server) {
  auto& desk = server.Shared<CashDesk>();
  const auto& cards = server.Shared<Memberships>();
  server.Shared<Activities>().Open(msg::ActivityType::MonthCardRebate);
  server.AtLogin([&] { TellOfCards(server); });
  server.TellToday([&] { SendDiamonds(server); });
  server.Show([&](const msg::CSGetMonthCardActivity&) {
    using enum msg::MonthCardStatus;
    const Product card = ProductOf("card_1");
    return msg::SCGetMonthCardActivity{
        {msg::MonthCardActivity{.paymentId = card.paymentId,
                                .status = cards.Has(TRADE) ? TODAY_RECIVED : NEED_PAY,
                                .leftDay = cards.DaysOf(TRADE),
                                .diamond = diamondsADay,
                                .signCount = 2,
                                .needMoney = card.needMoney,
                                .receivedFirstReward = desk.rewarded.contains(card.paymentId),
                                .showLabel = "With it this week",
                                .extraRewards = Rewards(3)}}};
  });
  server.Show([&](const msg::CSGetSpecialMonthCardActivity& asked) {
    const Product card = ProductOf(fmt::format("card_{}", int{asked.monthCardType}));
    return msg::SCGetSpecialMonthCardActivity{
        {msg::SpecialMonthCardActivity{.paymentId = card.paymentId,
                                       .status = cards.Has(asked.monthCardType),
                                       .leftDay = cards.DaysOf(asked.monthCardType),
                                       .needMoney = card.needMoney,
                                       .intParamOne = {50},
                                       .intParamTwo = {4}}}};
  });
}

static void ServePass(GameServer& server) {
  auto& desk = server.Shared<CashDesk>();
  server.Answer([&](const msg::CSForeverPassEnter&) { return msg::SCForeverPassEnter{.isGet = desk.pass}; });
  server.Answer([&](const msg::CSForeverPassUnlock&) {
    const Things price = CommonMethod::ParseItemBase(TableConfig::ForeverPassUnlockCost);
    if (desk.pass > 0 || !PlayerOf(server).CanPay(price)) return msg::SCForeverPassUnlock{};
    PlayerOf(server).Take(price);
    desk.pass = 1;
    return msg::SCForeverPassUnlock{1};
  });
  server.Answer([&](const msg::CSForeverPassGetReward&) {
    if (std::exchange(desk.pass, 2) != 1) throw Refusal{"There is nothing to take."};
    return msg::SCForeverPassGetReward{1, PlayerOf(server).Give(Rewards(5))};
  });
}

// --- gifts, and the vouchers that make them cheaper

using Bought = std::map<int, int>;

static GiftPacks Offered(int group, const Bought& bought) {
  GiftPacks offered = AllGiftPacks()[group];
  for (const auto& gift : offered) {
    const auto count = bought.find(static_cast<int>(gift->giftId));
    if (count != bought.end()) gift->personalBuyNum = count->second;
  }
  return offered;
}

static Gift GiftOf(int64_t id) {
  for (const auto& [group, gifts] : AllGiftPacks())
    if (const auto gift = Find(gifts, &msg::ActivityGiftInfo::giftId, id)) return gift;
  const auto* row = tableGiftPermanentConfigDao.GetById(static_cast<int>(id));  // which a page of its own offers
  if (!row) throw Refusal{"That is not for sale."};
  return msg::ActivityGiftInfo{.giftId = id,
                               .buyNumLimitType = msg::GiftBuyNumLimitTypeEnum::NO_LIMIT,
                               .costType = msg::GiftCostTypeEnum::RMB,
                               .realPrice = static_cast<double>(row->realPrice),
                               .rewards = CommonMethod::ParseItemBase(row->reward)};
}

static bool IsValid(const msg::ItemBase& ticket) { return ticket.expireTime > Now(); }

static Things TicketsFor(const CashDesk& desk, const msg::ActivityGiftInfo& gift) {
  return All(desk.tickets, [&](const msg::ItemBase& ticket) {
    if (!IsValid(ticket)) return false;
    const auto* row = tableDiscountTicketDao.GetById(ticket.id);
    return row && (row->type == 1 ? row->usePrice == gift.price : std::ranges::count(row->giftid, gift.giftId) > 0);
  });
}

static msg::SCBuyGiftActivity Buy(GameServer& server, Bought& bought, const msg::ActivityGiftInfo& gift, double price) {
  using enum msg::GiftCostTypeEnum;
  auto& me = PlayerOf(server);
  int& count = bought[static_cast<int>(gift.giftId)];
  if (gift.buyNumLimitType != msg::GiftBuyNumLimitTypeEnum::NO_LIMIT && count >= gift.limitNum)
    throw Refusal{"You have had yours."};
  const int cost = static_cast<int>(price);
  if (gift.costType == COLOR_DIAMOND) me.Take(Money(msg::ItemBaseType::DIAMOND, cost));
  if (gift.costType == BLUE_DIAMOND) me.Take(Money(msg::ItemBaseType::COIN3, cost));
  if (gift.costType == RMB) NotePayment(server, price);
  ++count;
  return {me.Give(gift.rewards)};
}

// Some are free, and a dot leads there until they were taken.
static void LightDots(GameServer& server, const Bought& bought) {
  for (const int group : AllGiftPacks() | std::views::keys) {
    const int dot = group == usualPacks
                        ? +msg::RedPointType::LIMIT_GIFT
                        : FieldOr(tableGiftLeftTypeDao.GetById(group), &TableGiftLeftType::redpointid, 0);
    if (dot == 0) continue;
    server.Shared<RedDots>().of[dot] = [&bought, group] {
      return static_cast<int>(std::ranges::count_if(Offered(group, bought), [](const auto& gift) {
        return gift->realPrice == 0 && gift->personalBuyNum < gift->limitNum;
      }));
    };
  }
}

static void ServeGifts(GameServer& server) {
  auto& desk = server.Shared<CashDesk>();
  auto& bought = server.Keep("gifts bought", Bought(), ForToday);
  LightDots(server, bought);
  server.Show([&](const msg::CSGetAllGiftLeft&) {
    const int64_t end = server.Shared<Activities>().End();
    return msg::SCGetAllGiftLeft{{5, 7}, {msg::GiftLeftInfo{5, end}, msg::GiftLeftInfo{7, end}}};
  });
  server.Show([&](const msg::CSGetGiftActivityInfo& asked) {
    return msg::SCGetGiftActivityInfo{Offered(std::max<int>(asked.titleId, usualPacks), bought), asked.titleId};
  });
  server.Show([&](const msg::CSGetBIGiftActivityInfo&) {
    return msg::SCGetBIGiftActivityInfo{Offered(favouredPacks, bought)};
  });
  server.Answer([&](const msg::CSBuyGiftActivity& asked) {
    const Gift gift = GiftOf(asked.giftId);
    return Buy(server, bought, *gift, gift->realPrice);
  });
  server.Show(
      [&](const msg::CSGetDiscountTicketList&) { return msg::SCGetDiscountTicketList{All(desk.tickets, IsValid)}; });
  server.Show([&](const msg::CSCheckDiscountTicket& asked) {
    return msg::SCCheckDiscountTicket{TicketsFor(desk, *GiftOf(asked.giftId)), 0};
  });
  server.Answer([&](const msg::CSSelectDiscountType& choice) {
    std::erase_if(desk.tickets, [&](const auto& ticket) {
      return ticket->id == choice.itemId && ticket->expireTime == choice.itemExpireTime;
    });
    const Gift gift = GiftOf(choice.giftId);
    const auto* ticket = tableDiscountTicketDao.GetById(choice.itemId);
    server.Push(Buy(server, bought, *gift, ticket ? gift->price * ticket->discount : gift->realPrice));
  });
}

static SampleReplies entry{[](GameServer& server) {
  ServeFirstPayment(server);
  ServeProducts(server);
  ServeCards(server);
  ServePass(server);
  ServeGifts(server);
}};
}

void sample::NotePayment(GameServer& server, double money, int diamonds) {
  constexpr int forADollar = 60;
  if (diamonds == 0) diamonds = static_cast<int>(std::ceil(money * forADollar));
  auto& desk = server.Shared<recharge::CashDesk>();
  if (desk.paid == 0) desk.firstPaidOn = Deeds::Today();
  desk.paid += money;
  server.Shared<recharge::Rebate>().paid += diamonds;
  server.Shared<Deeds>().Note(Deeds::PayMoney, diamonds);
  server.Shared<Activities>().Reach(msg::ActivityType::SinglePay, diamonds);
  auto& me = PlayerOf(server);
  me.info.vipExp += diamonds;
  for (const auto* row : tableVipDao)
    if (row->needExp <= me.info.vipExp) me.info.vipLevel = std::max(me.info.vipLevel, row->level);
  me.Sync();
  server.PushAfterReply(recharge::FirstPayment(desk));
}
