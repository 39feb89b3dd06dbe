#include <set>

#include "base/Find.h"
#include "local_servers/SampleActivities.h"
#include "local_servers/SampleReplies.h"
#include "protocol/gift.h"
#include "protocol/recharge.h"
#include "protocol/system.h"
#include "protocol/welfare.h"
#include "tables/TableActivityEntrance.h"

namespace sample::welfare_offers {
using enum msg::ActivityAwardGetState;
using enum msg::ActivityType;

// A plan that was paid for.
static void TeachInvestment(GameServer& server, Player& me, Activities& activities) {
  std::vector<msg::Ref<msg::ActivityAward>> days;
  for (int day = 1; day <= 7; ++day) {
    msg::ActivityAward award = Step(day, day, activities.Today(), "", day);
    if (day < activities.Today() - 1) award.state = GOT;
    days.emplace_back(award);
  }
  activities.Open(Investment, days);
  activities.details[Investment]->extraParam = std::to_string(CAN_GET);
  activities.toldToo[Investment] = [&] { activities.Reach(Investment, activities.Today()); };
  server.Answer([](const msg::CSPayActivityInvest& asked) {
    return msg::SCPayActivityInvest{.activityId = asked.activityId, .paymentId = "invest", .success = true};
  });
  server.Answer([&](const msg::CSGetActivityInvestReward& asked) {
    msg::SCGetActivityInvestReward reply{.activityId = asked.activityId, .activityState = CAN_GET};
    for (const auto& day : activities.details[Investment]->awards) {
      if (day->state == CAN_GET) {
        me.Give(day->awards);
        day->state = GOT;
      }
      reply.rewardStates.push_back(msg::InvestRewardState{day->id, day->state});
    }
    return reply;
  });
}

static void TeachLevels(GameServer& server, Player& me) {
  auto& taken = server.Keep("level rewards", Past(server, std::set{10}));
  server.Answer([&](const msg::CSGetPlayerLevelRewardInfo&) {
    msg::SCGetPlayerLevelRewardInfo reply;
    for (int level = 10; level <= 60; level += 10)
      reply.info.push_back(msg::PlayerLevelRewardData{level, Rewards(level, 3), taken.contains(level)});
    return reply;
  });
  server.Answer([&](const msg::CSGetPlayerLevelReward& asked) {
    if (asked.level > me.info.level || !taken.insert(asked.level).second) throw Refusal{"There is nothing to claim."};
    return msg::SCGetPlayerLevelReward{me.Give(Rewards(asked.level, 3)), asked.level};
  });
}

static void TeachTelephone(GameServer& server, Player& me) {
  struct Telephone {
    int state = 0;
    std::string number;
  };
  auto& telephone = server.Keep("telephone", Telephone{});
  server.Answer([&](const msg::CSBindTelephoneInfo&) {
    return msg::SCBindTelephoneInfo{telephone.state, telephone.number, Rewards(4, 3)};
  });
  server.Answer([&](const msg::CSBindTelephone& asked) {
    telephone = {1, asked.telephone};
    return msg::SCBindTelephone{telephone.state, telephone.number};
  });
  server.Answer([&](const msg::CSBindTelephoneReward&) {
    if (telephone.state != 1) throw Refusal{"There is nothing to claim."};
    telephone.state = 2;
    me.Give(Rewards(4, 3));
    return msg::SCBindTelephoneReward{telephone.state};
  });
}

static void TeachInvitations(GameServer& server, Player& me) {
  auto& taken = server.Keep("rewards for invitations", Past(server, std::set{1}));
  const int invited = Past(server, 3);
  server.Answer([&, invited](const msg::CSGetInvitationInfo&) {
    msg::SCGetInvitationInfo reply{.myInviteCode = "PARROT7", .rewards = {Money(msg::ItemBaseType::DIAMOND, 50)}};
    for (int friends = 1; friends <= 5; ++friends) {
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

static msg::ActivityAward Doubled(int conditionType, int times) {
  return {.description = "Twice the rewards",
          .remainReceiveCounts = times,
          .receiveLimit = times,
          .conditionType = conditionType};
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& activities = server.Shared<Activities>();
  TeachInvestment(server, me, activities);
  activities.Open(PlayerLevelReward);
  TeachLevels(server, me);
  activities.Open(InviteFriend);
  TeachInvitations(server, me);
  activities.Open(BindTelephone);
  TeachTelephone(server, me);

  constexpr int hot = msg::SortType::HOT_ACTIVITY;
  activities.Open(ItemExchange,
                  {Exchange(1,
                            {msg::ActivityCostItem{.id = 212001, .type = 1001, .num = 2},
                             msg::ActivityCostItem{.type = msg::ItemBaseType::COIN3, .num = 2000}},
                            3),
                   Exchange(2, {msg::ActivityCostItem{.id = 215001, .type = 1001, .num = 5}}, 1)},
                  hot);
  activities.Open(
      FestivalDrop,
      {Found(10037001), Found(10037005), Found(10037010), Found(10037011), Found(10037016), Found(10037017)}, hot);
  activities.Open(CarnivalCelebration, {Doubled(10022001, 3), Doubled(10022003, 0), Doubled(10022010, 1)}, hot);
  for (const int type : {HeroExpItemDoubleActivity, VideoRecruit, BlessActivity, NavyFight, UltimateChallenge}) {
    activities.Open(type, {}, hot);
  }

  server.AtLogin(
      [&] { server.Push(msg::SCKVInfo{.entrys = {msg::KeyValueEntry{msg::KeyValueEnum::ActivityAssemble, "1"}}}); });
  server.Answer([](const msg::CSActivityAssemble&) {
    msg::SCActivityAssemble reply;
    for (const auto* row : tableActivityEntranceDao)
      reply.assemble.push_back(msg::ActivityAssembles{row->typeId, InHours(-30), InHours(24 * row->rank)});
    return reply;
  });
}};
}
