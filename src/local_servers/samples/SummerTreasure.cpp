/*
 * Lets the sample player dive for prizes in two pools, each paid with its own item. A kept Lagoon
 * holds what was drawn, the records and one counter of dives; Dive takes the payment, and Draw
 * picks a prize from those not used up and counts it. Told and Chances turn the same counts into
 * what the client shows. The entry also puts both diving items into the shared shop.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Shop.h"
#include "protocol/recruit.h"
#include "tables/ItemStrings.h"
#include "tables/TableSummerRecruitNormalReward.h"
#include "tables/TableSummerRecruitSpecialReward.h"

namespace sample::summer_treasure {
constexpr int snorkel = 217031, helmet = 217032;

struct Lagoon {
  // Both pools have to exist from the start, for their keys also decide which pool numbers Dive
  // accepts.
  std::map<int, std::map<int, int>> drawn{{1, {}}, {2, {}}};  // how often, by pool and reward
  std::map<int, std::vector<msg::Ref<msg::SummerRecruitRecordItem>>> records{};
  int dives = 0;
};

struct Prize {
  int id, rarity, most;
  std::string_view reward;
};

static std::vector<Prize> PrizesOf(int pool) {
  std::vector<Prize> prizes;
  // The two tables have different row types, so the generic lambda brings both into the common
  // Prize.
  const auto add = [&](const auto* row) { prizes.push_back({row->id, row->rarityId, row->maxTimes, row->reward}); };
  if (pool == 1)
    std::ranges::for_each(tableSummerRecruitNormalRewardDao.CacheList(), add);
  else
    std::ranges::for_each(tableSummerRecruitSpecialRewardDao.CacheList(), add);
  return prizes;
}

static msg::SummerPoolInfo Told(const Lagoon& lagoon, int pool) {
  msg::SummerPoolInfo told{.poolType = pool, .cost = {Item(pool == 1 ? snorkel : helmet)}};
  for (const auto& [id, times] : lagoon.drawn.at(pool)) told.drawnList.push_back(msg::SummerSpecialDrawn{id, times});
  return told;
}

static Prize Draw(Lagoon& lagoon, int pool) {
  auto& drawn = lagoon.drawn[pool];
  auto left = PrizesOf(pool);
  // A negative limit means without limit; other prizes leave the choice once drawn that often.
  std::erase_if(left, [&](const Prize& prize) { return prize.most >= 0 && drawn[prize.id] >= prize.most; });
  if (left.empty()) throw Refusal{"There is nothing left down there."};
  // The counter runs on across both pools and makes the choice repeatable: with 10 prizes left,
  // the first dives take the indexes 3, 0 and 7.
  const Prize prize = left[static_cast<size_t>(lagoon.dives++ * 7 + 3) % left.size()];
  ++drawn[prize.id];
  return prize;
}

static void Dive(GameServer& server, Lagoon& lagoon) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSSummerRecruit& asked) {
    if (!lagoon.drawn.contains(asked.poolType)) throw Refusal{"Nobody dives there."};
    // The whole series is paid at once, before the first prize is drawn.
    me.Take(Item(asked.poolType == 1 ? snorkel : helmet, asked.times));
    msg::SCSummerRecruit reply{.poolType = asked.poolType};
    for (int i = 0; i < asked.times; ++i) {
      const Prize prize = Draw(lagoon, asked.poolType);
      reply.items.push_back(
          msg::SummerRecruitItem{prize.id, prize.rarity, me.Give(CommonMethod::ParseItemBase(prize.reward))});
      auto& records = lagoon.records[asked.poolType];
      // Inserted at the front, so the newest record comes first.
      records.insert(records.begin(), msg::SummerRecruitRecordItem{prize.id, prize.rarity, Now()});
    }
    reply.poolInfo = Told(lagoon, asked.poolType);
    return reply;
  });
}

static msg::SCSummerRecruitProb Chances(Lagoon& lagoon) {
  msg::SCSummerRecruitProb told;
  for (const int pool : {1, 2}) {
    // The shown rates are constants that add up to 1. Draw does not read them.
    for (const auto& [rarity, rate] : {std::pair(3, 0.0125), {2, 0.1375}, {1, 0.85}}) {
      msg::SummerRarityProb group{.poolType = pool, .rarityId = rarity, .rate = rate};
      for (const auto& prize : PrizesOf(pool)) {
        if (prize.rarity != rarity) continue;
        // A limit of 3 with one drawn leaves 2; -1 stands for unlimited, and 0 marks the prize as
        // gone.
        const int left = prize.most < 0 ? -1 : prize.most - lagoon.drawn[pool][prize.id];
        group.items.push_back(msg::SummerProbItem{prize.id, left, left == 0});
      }
      told.rarities.push_back(group);
    }
  }
  return told;
}

static SampleReplies entry{[](GameServer& server) {
  auto& lagoon = server.Keep(Past(server, Lagoon{.drawn = {{1, {{2, 1}}}, {2, {}}}}), ForDays(7));
  server.WhenOver(lagoon, [] {});
  server.Show([&](const msg::CSEnterSummerRecruit&) {
    return msg::SCEnterSummerRecruit{{Told(lagoon, 1), Told(lagoon, 2)}, server.EndOf(lagoon)};
  });
  server.Answer([&](const msg::CSSummerRecruitRecord& asked) {
    // A pool without records gets an empty list here, so the answer has a count of 0.
    const auto& records = lagoon.records[asked.poolType];
    return msg::SCSummerRecruitRecord{asked.poolType, static_cast<int>(records.size()), records};
  });
  server.Answer([&](const msg::CSSummerRecruitProb&) { return Chances(lagoon); });
  Dive(server, lagoon);
  auto& goods = server.Shared<Shop>().goods;
  // One item of the first pool costs 20 diamonds, one of the second 80.
  goods[124] = {Money(msg::ItemBaseType::DIAMOND, 20), Item(snorkel)};
  goods[125] = {Money(msg::ItemBaseType::DIAMOND, 80), Item(helmet)};
}};
}
