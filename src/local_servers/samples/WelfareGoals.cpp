#include <set>

#include "base/Find.h"
#include "local_servers/SampleActivities.h"
#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleReplies.h"
#include "protocol/player_return.h"
#include "protocol/ranking.h"

namespace sample::welfare_goals {
using enum msg::ActivityAwardGetState;
using enum msg::ActivityType;

static msg::ActivityAward Goal(int64_t id, int kind, int target, int done, std::string description) {
  msg::ActivityAward goal = Step(id, target, done, std::move(description), static_cast<int>(id));
  goal.conditionType = kind;
  return goal;
}

static std::vector<msg::Ref<msg::ActivityAward>> ProofOfStrength(GameServer& server) {
  msg::ActivityAward first = Goal(1, 1, 30, 40, "Captain's level#Reach level 30");
  first.state = Past(server, 1) ? GOT : CAN_GET;
  return {first,
          Goal(2, 1, 40, 40, "Captain's level#Reach level 40"),
          Goal(3, 1, 50, 40, "Captain's level#Reach level 50"),
          Goal(4, 2, 100, Past(server, 62), "Arena#Win 100 fights"),
          Goal(5, 3, 1, Past(server, 1), "A union#Join a union"),
          Goal(6, 3, 1, 0, "A partner#Swear an oath with a partner")};
}

// The third of five days. Its offer is cheap, as enough was recharged.
static std::vector<msg::Ref<msg::ActivityAward>> RechargeDays(int paid) {
  constexpr int lastGift = 10019002, today = 3;
  std::vector<msg::Ref<msg::ActivityAward>> days;
  for (int day = 1; day <= 5; ++day) {
    msg::ActivityAward award = Step(day, 60, day <= today ? paid : 0, fmt::format("Day {}", day), day);
    if (day < today && paid > 0) award.state = GOT;
    award.isToadyActivity = day == today;
    if (day == today && paid > 0) {
      award.attach = msg::AttachActivityInfo{
          .costItems = {Money(msg::ItemBaseType::DIAMOND, 30)}, .rewards = Rewards(6, 2), .state = CAN_GET};
    }
    days.emplace_back(award);
  }
  days.emplace_back(Goal(6, lastGift, 5, paid > 0 ? 3 : 0, "Recharge on all five days"));
  return days;
}

static msg::RankInfo Place(int place, const msg::PlayerDisplayInformation& player, int64_t value) {
  return {.rank = place,
          .name = player.nickName,
          .playerHead = player.icon,
          .unionName = player.unionName,
          .values = {value}};
}

static void TeachContests(GameServer& server, Player& me) {
  server.Answer([&](const msg::CSGetRankActivityShowInfo& asked) {
    const auto valueOf = [&](const msg::PlayerDisplayInformation& player) {
      return asked.activityType == LevelRank ? int64_t{player.level} : int64_t{player.fightPower};
    };
    msg::ActivityDetail detail{.activityType = asked.activityType};
    for (int place = 1; place <= 8; ++place) {
      detail.awards.push_back(Step(place, place, 0, place < 4 ? "A captain to remember" : "Among the best", place));
    }
    msg::RankActivityShowDetail ranking{.activityType = asked.activityType};
    for (int place = 1; place <= 12; ++place) {
      const auto player = place == 7 ? me.Display() : Other(place);
      ranking.list.push_back(Place(place, player, valueOf(player)));
    }
    ranking.myRankInfo = ranking.list[6];
    return msg::SCGetRankActivityShowInfo{detail, ranking};
  });
}

static void TeachReturn(GameServer& server, Player& me) {
  constexpr int step = 60;
  auto& taken = server.Keep("rewards for paying again", Past(server, std::set{1}));
  const auto paid = [&, before = Past(server, 130)] { return before + server.Shared<Deeds>().Count(Deeds::PayMoney); };
  server.Answer([&, paid](const msg::CSEnterPlayerReturnPay&) {
    msg::SCEnterPlayerReturnPay reply{.curDay = 3, .maxDay = 7};
    for (int id = 1; id <= 4; ++id) {
      reply.recharges.push_back(msg::PlayerReturnRechargeData{.rechargeId = id,
                                                              .isGet = taken.contains(id),
                                                              .totalPay = id * step,
                                                              .curPay = paid(),
                                                              .rewards = Rewards(id, 2)});
    }
    return reply;
  });
  server.Answer([&, paid](const msg::CSPlayerReturnPayReward& asked) {
    if (asked.rechargeId * step > paid() || !taken.insert(asked.rechargeId).second)
      throw Refusal{"There is nothing to claim."};
    return msg::SCPlayerReturnPayReward{me.Give(Rewards(asked.rechargeId, 2))};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& activities = server.Shared<Activities>();
  activities.Open(StrengthTestify, ProofOfStrength(server));
  activities.Open(ContinuousPay, RechargeDays(Past(server, 60)), msg::SortType::HOT_ACTIVITY);
  for (const int contest : {FightPowerRank, LevelRank, NormalArenaRank})
    activities.Open(contest, {}, msg::SortType::HOT_ACTIVITY);
  server.Answer([&](const msg::CSBuyDiscountGoods& asked) {
    const auto day = Find(activities.details[ContinuousPay]->awards, &msg::ActivityAward::id, asked.activityAwardId);
    if (!day || !day->attach || day->attach->state != CAN_GET) throw Refusal{"This offer is not for you."};
    me.Take(day->attach->costItems);
    day->attach->state = GOT;
    return msg::SCBuyDiscountGoods{msg::GetActivityAwardRes{.awards = me.Give(day->attach->rewards)}};
  });
  TeachContests(server, me);
  TeachReturn(server, me);
}};
}
