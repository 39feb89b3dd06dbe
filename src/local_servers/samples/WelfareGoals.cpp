/*
 * Opens the activities with goals: a proof of strength, a week of recharging with a cheap daily
 * offer, and contests of rank. Goals are computed from deeds and from the player's state whenever
 * they are asked for. Contests have no steps to claim; their standings are worked out for the
 * page, and once more when the activities end, to send prizes by letter.
 */
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Activities.h"
#include "local_servers/state/Arena.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Mails.h"
#include "local_servers/state/Ranking.h"
#include "local_servers/state/Union.h"
#include "protocol/ranking.h"

namespace sample::welfare_goals {
using enum msg::ActivityAwardGetState;
using enum msg::ActivityType;
constexpr int hot = msg::SortType::HOT_ACTIVITY;

// Builds on Step and then sets the kind of condition, which Step is not told. The id also serves
// as the last argument of Step, so a new id changes that too.
static msg::ActivityAward Goal(int64_t id, int kind, int target, int done, std::string description) {
  msg::ActivityAward goal = Step(id, target, done, std::move(description), static_cast<int>(id));
  goal.conditionType = kind;
  return goal;
}

static Steps ProofOfStrength(GameServer& server) {
  const auto& deeds = server.Shared<Deeds>();
  // Fights from before are added to those counted, so with 62 the goal of 100 needs 38 more.
  const int level = PlayerOf(server).info.level, fights = Past(server, 62) + deeds.Count(Deeds::FightInArena);
  // A union id of 0 means no union. The truth value later serves as progress, 0 or 1 against a
  // target of 1.
  const bool isInUnion = server.Shared<Union>().info.unionId != 0;
  Steps goals{Goal(1, 1, 30, level, "Captain's level#Reach level 30"),
              Goal(2, 1, 40, level, "Captain's level#Reach level 40"),
              Goal(3, 1, 50, level, "Captain's level#Reach level 50"),
              Goal(4, 2, 100, fights, "Arena#Fight 100 times"),
              Goal(5, 3, 1, isInUnion, "A union#Join a union"),
              Goal(6, 3, 1, deeds.Count(Deeds::FindPartner), "A partner#Swear an oath with a partner")};
  if (Past(server, true)) goals[0]->state = GOT;
  return goals;
}

// Who has recharged enough today may buy something cheap.
static Steps RechargeDays(GameServer& server) {
  constexpr int lastGift = 10019002, needed = 60;
  const auto& activities = server.Shared<Activities>();
  // Counts run from a date onwards, so the amount of one day is the difference of two: 100 since
  // day 5 less 40 since day 6 leaves 60 for day 5. The amount from before is added to the first
  // three days alone.
  const auto paidOn = [&, before = Past(server, needed)](int day) {
    const auto& deeds = server.Shared<Deeds>();
    const int date = activities.FirstDay() + day - 1;
    return (day <= 3 ? before : 0) + deeds.Count(Deeds::PayMoney, date) - deeds.Count(Deeds::PayMoney, date + 1);
  };
  Steps days;
  int reached = 0;
  for (int day = 1; day <= Activities::days; ++day) {
    const int paid = paidOn(day);
    // Adds 1 for a day on which enough was paid, whether or not its award was taken. The last goal
    // uses the sum.
    reached += paid >= needed;
    msg::ActivityAward award = Step(day, needed, paid, fmt::format("Day {}", day), day);
    if (day < 3 && Past(server, true)) award.state = GOT;
    award.isToadyActivity = day == activities.Today();
    // The cheap offer hangs on today's award alone, so it cannot be bought for a day gone by or
    // still to come. It opens once today's payments reach 60.
    if (award.isToadyActivity) {
      award.attach = msg::AttachActivityInfo{.costItems = {Money(msg::ItemBaseType::DIAMOND, 30)},
                                             .rewards = Rewards(6, 2),
                                             .state = paid < needed ? NOT_OPEN : CAN_GET};
    }
    days.emplace_back(award);
  }
  // The goal for the whole week takes the id after the last day, which keeps it apart from the
  // awards of the days.
  days.emplace_back(Goal(Activities::days + 1, lastGift, Activities::days, reached, "Recharge on all seven days"));
  return days;
}

static void OpenRechargeDays(GameServer& server) {
  auto& activities = server.Shared<Activities>();
  activities.Open(ContinuousPay, [&] { return RechargeDays(server); }, hot);
  server.Answer([&](const msg::CSBuyDiscountGoods& asked) {
    const auto day = Find(activities.DetailOf(ContinuousPay).awards, &msg::ActivityAward::id, asked.activityAwardId);
    // Tested in this order because an unknown id gives no day, and a day other than today has no
    // offer to look at.
    if (!day || !day->attach || day->attach->state != CAN_GET) throw Refusal{"This offer is not for you."};
    auto& me = PlayerOf(server);
    me.Take(day->attach->costItems);
    day->attach->state = GOT;
    return msg::SCBuyDiscountGoods{msg::GetActivityAwardRes{.awards = me.Give(day->attach->rewards)}};
  });
}

// --- contests, which pay the best as the week ends

constexpr int contests[] = {FightPowerRank, LevelRank, NormalArenaRank}, places = 8;

static Ranking InArena(GameServer& server) {
  const auto& order = server.Shared<ArenaOrder>();
  // Turns places into values where more is better, as with levels and power: place 1 becomes
  // count, the last place becomes 1. This lets Ranking sort the arena like the other contests.
  const auto worth = [](int place) { return ArenaOrder::count + 1 - place; };
  return {server, worth(order.OwnPlace()), ArenaOrder::count - 1,
          [&](int which) { return worth(order.PlaceOf(which)); }};
}

// A contest is described by the player's own value, the number of others and a function for their
// values. Whatever is neither level nor arena is ranked by fight power, so a new contest needs its
// own line here.
static Ranking RankingOf(GameServer& server, int contest) {
  constexpr int others = 12;
  const auto& me = PlayerOf(server).info;
  if (contest == LevelRank) return {server, me.level, others, [](int which) { return Other(which).level; }};
  if (contest == NormalArenaRank) return InArena(server);
  return {server, me.fightPower, others, [](int which) { return Other(which).fightPower; }};
}

static void OpenContests(GameServer& server) {
  auto& activities = server.Shared<Activities>();
  // Opened without a function for steps, since the prizes are shown by the handler below and paid
  // by letter.
  for (const int contest : contests) activities.Open(contest, {}, hot);
  server.Show([&](const msg::CSGetRankActivityShowInfo& asked) {
    msg::ActivityDetail gifts{.activityType = asked.activityType};
    // Lists prizes by place and not by progress, so the value done stays 0. Places 1 to 3 get the
    // finer words.
    for (int place = 1; place <= places; ++place)
      gifts.awards.push_back(Step(place, place, 0, place < 4 ? "A captain to remember" : "Among the best", place));
    const Ranking ranking = RankingOf(server, asked.activityType);
    return msg::SCGetRankActivityShowInfo{
        gifts, msg::RankActivityShowDetail{
                   .activityType = asked.activityType, .list = ranking.Infos(), .myRankInfo = ranking.Own().Info()}};
  });
  server.WhenOver(activities, [&] {
    for (const int contest : contests) {
      // The place is worked out at the end, so the last changes of level, power or arena place
      // still count.
      const int place = RankingOf(server, contest).Own().place;
      // Skips this contest alone; the player may still have won a prize in another.
      if (place > places) continue;
      server.Shared<Post>().deliver(
          {.title = "Among the best",
           .content = fmt::format("The week's contest is over, and you are number {}.", place),
           .sender = "The harbour",
           .itemBases = Rewards(place, 2)});
    }
  });
}

static SampleReplies entry{[](GameServer& server) {
  server.Shared<Activities>().Open(StrengthTestify, [&] { return ProofOfStrength(server); });
  OpenRechargeDays(server);
  OpenContests(server);
}};
}
