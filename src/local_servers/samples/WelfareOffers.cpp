/*
 * Sets up the sample player's welfare offers and the replies for their pages. The investment and
 * the finds give `Activities::Open` a function that builds their steps anew at each look, and
 * `Activities` remembers claims and counts. The rewards for levels, invitations and the telephone
 * are opened without steps and keep their own record through `server.Keep`. `TeachEntrance` lists
 * the entrances with the dates of the same week.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Activities.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/RedDots.h"
#include "protocol/gift.h"
#include "protocol/recharge.h"
#include "protocol/system.h"
#include "protocol/welfare.h"
#include "tables/TableActivityEntrance.h"

namespace sample::welfare_offers {
using enum msg::ActivityAwardGetState;
using enum msg::ActivityType;

// A plan to be paid for. From then on there is something each day.
static void TeachInvestment(GameServer& server) {
  auto& activities = server.Shared<Activities>();
  // `before` is settled once at setup, while the deeds are counted anew at each call. The later
  // lambdas hold `hasPaid` by value, since it is local and they outlive this function.
  const auto hasPaid = [&, before = Past(server, true)] {
    return before || server.Shared<Deeds>().Count(Deeds::Invest, activities.FirstDay()) > 0;
  };
  activities.Open(Investment, [&, hasPaid, hadFirst = Past(server, true)] {
    // Set inside the step function because `DetailOf` reads `params` after running it.
    activities.params[Investment] = fmt::to_string(int{hasPaid() ? CAN_GET : NOT_OPEN});
    Steps days;
    // A day is its own target and `Today()` the progress: on day 3 a payer has days 1 to 3 at
    // CAN_GET and 4 to 7 at NOT_OPEN. Without payment the progress is 0 and no day opens.
    for (int day = 1; day <= Activities::days; ++day)
      days.emplace_back(Step(day, day, hasPaid() ? activities.Today() : 0, "", day));
    if (hadFirst) days[0]->state = GOT;
    return days;
  });
  server.Answer([hasPaid](const msg::CSPayActivityInvest& asked) {
    if (hasPaid()) throw Refusal{"You have invested already."};
    return msg::SCPayActivityInvest{.activityId = asked.activityId, .paymentId = "invest", .success = true};
  });
  server.Answer([&, hasPaid](const msg::CSGetActivityInvestReward& asked) {
    if (!hasPaid() || activities.Waiting(Investment) == 0) throw Refusal{"There is nothing to claim."};
    msg::SCGetActivityInvestReward reply{.activityId = asked.activityId, .activityState = GOT};
    // Goes over a copy, because `Claim` calls `DetailOf`, which assigns a new list to `awards` in
    // the middle of the loop.
    for (const auto& day : Steps(activities.DetailOf(Investment).awards)) {
      if (day->state == CAN_GET) activities.Claim(Investment, day->id);
    }
    for (const auto& day : activities.DetailOf(Investment).awards) {
      reply.rewardStates.push_back(msg::InvestRewardState{day->id, day->state});
      // GOT stays only if all seven days are claimed; a day that is not open yet also turns the
      // whole to CAN_GET.
      if (day->state != GOT) reply.activityState = CAN_GET;
    }
    return reply;
  });
}

static void TeachLevels(GameServer& server) {
  // Static, because the lambdas below still use it after this function has returned.
  static constexpr int levels[] = {10, 20, 30, 40, 50, 60};
  auto& me = PlayerOf(server);
  server.Shared<Activities>().Open(PlayerLevelReward);
  auto& taken = server.Keep("level rewards", Past(server, std::set{10}));
  // At level 35 with 10 taken, 20 and 30 count, so the result is 2.
  server.Shared<RedDots>().of[msg::RedPointType::ACTIVITY_PLAYER_LEVEL_REWARD] = [&] {
    return static_cast<int>(
        std::ranges::count_if(levels, [&](int level) { return level <= me.info.level && !taken.contains(level); }));
  };
  server.Answer([&](const msg::CSGetPlayerLevelRewardInfo&) {
    msg::SCGetPlayerLevelRewardInfo reply;
    for (const int level : levels)
      reply.info.push_back(msg::PlayerLevelRewardData{level, Rewards(level, 3), taken.contains(level)});
    return reply;
  });
  server.Answer([&](const msg::CSGetPlayerLevelReward& asked) {
    // The level is tested first, so one too high never enters `taken`; `insert` then both records
    // the claim and tells whether it is a repeat.
    if (asked.level > me.info.level || !taken.insert(asked.level).second) throw Refusal{"There is nothing to claim."};
    return msg::SCGetPlayerLevelReward{me.Give(Rewards(asked.level, 3)), asked.level};
  });
}

static void TeachTelephone(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Shared<Activities>().Open(BindTelephone);
  struct Telephone {
    // 0 without a number, 1 with the reward waiting, 2 once it is paid.
    int state = 0;
    std::string number;
  };
  auto& telephone = server.Keep("telephone", Telephone{});
  server.Show([&](const msg::CSBindTelephoneInfo&) {
    return msg::SCBindTelephoneInfo{telephone.state, telephone.number, Rewards(4, 3)};
  });
  server.Answer([&](const msg::CSBindTelephone& asked) {
    telephone = {std::max(telephone.state, 1), asked.telephone};  // another number has no other reward
    return msg::SCBindTelephone{telephone.state, telephone.number};
  });
  server.Answer([&](const msg::CSBindTelephoneReward&) {
    if (telephone.state != 1) throw Refusal{"There is nothing to claim."};
    telephone.state = 2;
    me.Give(Rewards(4, 3));
    return msg::SCBindTelephoneReward{telephone.state};
  });
}

static void TeachInvitations(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Shared<Activities>().Open(InviteFriend);
  auto& taken = server.Keep("rewards for invitations", Past(server, std::set{1}));
  const int invited = Past(server, 3);
  server.Show([&, invited](const msg::CSGetInvitationInfo&) {
    msg::SCGetInvitationInfo reply{.myInviteCode = "PARROT7", .rewards = {Money(msg::ItemBaseType::DIAMOND, 50)}};
    for (int friends = 1; friends <= 5; ++friends) {
      // With 3 invited and the first reward taken, status runs 2, 1, 1, 0, 0: the comparison gives
      // 1 or 0, and `current` stops at 3 for the last two.
      reply.infos.push_back(msg::InviteRewardInfo{.id = friends,
                                                  .rewards = Rewards(friends, 2),
                                                  .status = taken.contains(friends) ? 2 : friends <= invited,
                                                  .title = fmt::format("Friends of level 20: {}", friends),
                                                  .current = std::min(friends, invited),
                                                  .total = friends});
    }
    return reply;
  });
  server.Answer([&, invited](const msg::CSReceiveInviteReward& asked) {
    if (asked.id > invited || !taken.insert(asked.id).second) throw Refusal{"There is nothing to claim."};
    return msg::SCReceiveInviteReward{me.Give(Rewards(asked.id, 2))};
  });
}

// Progress equals target, so it can be claimed from the start. `Claim` takes the costs each time
// and lowers the count: 3 becomes 2, and the third exchange turns the state to GOT.
static msg::ActivityAward Exchange(int id, std::vector<msg::Ref<msg::ActivityCostItem>> costs, int times) {
  msg::ActivityAward award = Step(id, 1, 1, "", id);
  award.costItems = std::move(costs);
  award.remainReceiveCounts = times;
  return award;
}

static msg::ActivityAward Found(int conditionType) {
  msg::ActivityAward award = Step(conditionType, 1, 0, "", conditionType);
  award.conditionType = conditionType;
  award.awards = {Item(211001, 1)};
  return award;
}

// Has no id of its own, so `conditionType` alone tells these entries apart when `DetailOf` looks
// for the earlier ones.
static msg::ActivityAward Doubled(int conditionType, int times) {
  return {.description = "Twice the rewards",
          .remainReceiveCounts = times,
          .receiveLimit = times,
          .conditionType = conditionType};
}

static void OpenFinds(GameServer& server) {
  auto& activities = server.Shared<Activities>();
  constexpr int hot = msg::SortType::HOT_ACTIVITY;
  activities.Open(
      ItemExchange,
      [] {
        const msg::ActivityCostItem herbs{.id = 212001, .type = 1001, .num = 2},
            money{.type = msg::ItemBaseType::COIN3, .num = 2000}, books{.id = 215001, .type = 1001, .num = 5};
        return Steps{Exchange(1, {herbs, money}, 3), Exchange(2, {books}, 1)};
      },
      hot);
  activities.Open(
      FestivalDrop,
      [] {
        return Steps{Found(10037001), Found(10037005), Found(10037010),
                     Found(10037011), Found(10037016), Found(10037017)};
      },
      hot);
  activities.Open(
      CarnivalCelebration, [] { return Steps{Doubled(10022001, 3), Doubled(10022003, 0), Doubled(10022010, 1)}; }, hot);
  // No step function: `DetailOf` returns early for these, and `Of` still lists them.
  for (const int type : {HeroExpItemDoubleActivity, VideoRecruit, BlessActivity, NavyFight, UltimateChallenge})
    activities.Open(type, {}, hot);
}

static void TeachEntrance(GameServer& server) {
  const auto& activities = server.Shared<Activities>();
  server.AtLogin(
      [&] { server.Push(msg::SCKVInfo{.entrys = {msg::KeyValueEntry{msg::KeyValueEnum::ActivityAssemble, "1"}}}); });
  server.Answer([&](const msg::CSActivityAssemble&) {
    msg::SCActivityAssemble reply;
    for (const auto* row : tableActivityEntranceDao)
      reply.assemble.push_back(msg::ActivityAssembles{row->typeId, activities.Began(), activities.End()});
    return reply;
  });
}

static SampleReplies entry{[](GameServer& server) {
  TeachInvestment(server);
  TeachLevels(server);
  TeachInvitations(server);
  TeachTelephone(server);
  OpenFinds(server);
  TeachEntrance(server);
}};
}
