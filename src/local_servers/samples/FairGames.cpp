/*
 * Runs two games of chance whose outcomes follow fixed sequences instead of random numbers. The
 * wheel and the card table are each kept for 48 hours, and the handlers work on them by reference,
 * so the kept state has to outlive the handlers. Both games draw on the same twelve prizes, and
 * the items that pay for them are put on sale in the shared shop. A round of cards goes in order:
 * enter, start with a number of paid cards, then play them one by one.
 */
#include "base/Parse.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Shop.h"
#include "protocol/lucky_draws.h"
#include "protocol/system.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

// The prize wheel and the lucky cards.
namespace sample::fair {
constexpr int coupon = 214031, luckyCard = 214032;

struct Wheel {
  static constexpr int prizes = 12, fullLuck = 100;
  int luck = 0, turns = 0;
  bool isFree = true;

  // The prize depends on the position alone, so the list that is shown and the prize that is won
  // agree. Position 8 gives 80 coins, and position 9 gives five of items[3].
  static msg::TurnTableItem Prize(int position) {
    constexpr int items[] = {211001, 215001, 212001, 214011, 211002, coupon};
    using enum msg::TurnTableShowType;
    const bool isMoney = position % 4 == 0;
    return {
        .shop = isMoney ? Money(msg::ItemBaseType::COIN1, 10 * position) : Item(items[position % 6], 1 + position % 5),
        .showType = position == 4   ? VALUABLE
                    : position == 9 ? RARE
                                    : WU,
        .position = position};
  }
  static std::vector<msg::Ref<msg::TurnTableItem>> Prizes() {
    std::vector<msg::Ref<msg::TurnTableItem>> all;
    for (int position = 1; position <= prizes; ++position) all.push_back(Prize(position));
    return all;
  }
};

struct Table {
  using Cards = std::vector<msg::Ref<msg::LuckyCardInfo>>;
  static Cards FaceDown() {
    Cards cards;
    for (int i = 0; i < 10; ++i) cards.push_back(msg::LuckyCardInfo());
    return cards;
  }
  Cards cards = FaceDown();
  // left counts the cards that are paid for but not yet turned. turned runs on from table to table
  // and decides the next prize.
  int left = 0, turned = 12;
};

static void TurnWheel(GameServer& server, Wheel& wheel) {
  auto& me = PlayerOf(server);
  server.WhenOver(wheel, [] {});
  server.EachDay([&] { wheel.isFree = true; });
  server.Show([&](const msg::CSGetTurnTableInfo&) {
    return msg::SCGetTurnTableInfo{.score = wheel.luck,
                                   .endTime = server.EndOf(wheel),
                                   .turnTableItem = Wheel::Prizes(),
                                   .baseScore = Wheel::fullLuck,
                                   .luckReward = Item(214011, 3),
                                   .haveFreeTime = wheel.isFree};
  });
  server.Answer([&](const msg::CSPlayerTurnTable& asked) {
    const int times = asked.type == 2 ? 5 : 1;
    // Five turns cost five coupons and leave the free turn alone, because the exchange is then
    // skipped. A single turn uses up the free one first.
    if (times == 5 || !std::exchange(wheel.isFree, false)) me.Take(Item(coupon, times));
    msg::SCPlayerTurnTable reply{.endTime = server.EndOf(wheel), .turnTableItem = Wheel::Prizes()};
    for (int i = 0; i < times; ++i) {
      // Steps of five around twelve positions meet each position once before any comes again. From
      // no turns the order is 7, 12, 5, 10 and so on.
      const auto prize = Wheel::Prize(1 + (wheel.turns++ * 5 + 6) % Wheel::prizes);
      me.Give(*prize.shop);
      reply.reward.push_back(prize);
    }
    me.Give(Money(msg::ItemBaseType::EXCHANGECOIN, 10 * times));
    // Luck beyond the full mark is lost: five turns from 70 give 100, not 120.
    reply.score = wheel.luck = std::min(wheel.luck + 10 * times, Wheel::fullLuck);
    reply.haveFreeTime = wheel.isFree;
    return reply;
  });
  server.Answer([&](const msg::CSExchangeScore&) {
    if (wheel.luck < Wheel::fullLuck) throw Refusal{"Your luck is still growing."};
    return msg::SCExchangeScore{wheel.luck = 0, me.Give(Item(214011, 3)), Wheel::Prizes()};
  });
}

static void DealCards(GameServer& server, Table& table) {
  auto& me = PlayerOf(server);
  server.WhenOver(table, [&] {
    if (table.left > 0) me.Give(Item(luckyCard, table.left));  // which are paid for
  });
  server.Answer([&](const msg::CSLuckyCardEnter&) {
    // New cards are laid only when no paid card is left, so a table that was left halfway looks
    // the same on return.
    if (table.left == 0) table.cards = Table::FaceDown();
    return msg::SCLuckyCardEnter{1, table.left, table.cards, table.turned, {10, 30, 60}};
  });
  server.Answer([&](const msg::CSLuckyCardStart& asked) {
    // Ten is the number of cards on a table. Paid cards must be used up before more are bought.
    if (asked.times < 1 || asked.times > 10 || table.left > 0) throw Refusal{"The dealer shakes her head."};
    me.Take(Item(luckyCard, asked.times));
    return msg::SCLuckyCardStart{table.left = asked.times};
  });
  server.Answer([&](const msg::CSLuckyCardPlay& asked) {
    // The index has to pass this test before it reaches the cards below; cmp_less compares it with
    // the unsigned size without converting its sign.
    const bool isThere = asked.index >= 0 && std::cmp_less(asked.index, table.cards.size());
    if (!isThere || table.left < 1 || table.cards[asked.index]->cardState != msg::LuckyCardState::NORMAL)
      throw Refusal{"Not that card."};
    // Each fourth card pays double. As turned starts at 12, the fourth card makes it 16, which
    // leads to position 5, and its one coupon becomes two.
    const bool isDouble = ++table.turned % 4 == 0;
    auto reward = *Wheel::Prize(1 + table.turned % Wheel::prizes).shop;
    if (isDouble) reward.num = reward.num * 2;
    const msg::LuckyCardInfo card{msg::LuckyCardState::TURNED, me.Give(reward), isDouble};
    table.cards[asked.index] = card;
    return msg::SCLuckyCardPlay{card, --table.left};
  });
  server.Answer([](const msg::CSLuckyCardRewardsShow&) {
    msg::SCLuckyCardRewardsShow reply;
    for (int position = 1; position <= Wheel::prizes; ++position) reply.rewards.push_back(Wheel::Prize(position).shop);
    return reply;
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& goods = server.Shared<Shop>().goods;
  goods[text::ParseOr(TableConfig::turnJuanShopGoodIndex, 0)] = {
      Money(msg::ItemBaseType::DIAMOND, TableConfig::turnOneJuanDiamand), Item(coupon)};
  goods[TableConfig::luckyCardGoodIndex] = {CommonMethod::ParseItemBaseOne(TableConfig::luckyCardPrice),
                                            Item(luckyCard)};
  server.AtLogin([&] {
    using enum msg::KeyValueEnum;
    server.Push(msg::SCKVInfo{.entrys = {msg::KeyValueEntry{TurnTable, "1"}, msg::KeyValueEntry{LuckyCard, "1"}}});
  });
  TurnWheel(server, server.Keep(Past(server, Wheel{.luck = 70}), ForHours(48)));
  DealCards(server, server.Keep(Table(), ForHours(48)));
}};
}
