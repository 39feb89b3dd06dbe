#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Ranking.h"
#include "protocol/explore.h"
#include "queries/ExploreDataBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableExploreRankReward.h"

namespace sample::explore_bosses {
struct Hunt {
  static constexpr int fights = 5, drawn = 4;
  int score = 0, left = fights;                                           // the score of the best fight
  std::map<int, std::vector<int>> conditions{};                           // by boss, once they were drawn anew
  std::map<int, int> rewards{{500, 0}, {1000, 0}, {2000, 0}, {4000, 0}};  // by score: how it stands with them

  msg::ExploreConditionInfo Drawn(int boss) const {
    const auto all = conditions.find(boss);
    if (all == conditions.end()) return {boss, {1, 2, 3, 4}};
    return {boss, {all->second.begin(), all->second.begin() + drawn}};
  }
  void DrawAnew(int boss) {
    auto& all = conditions.try_emplace(boss, std::vector{1, 2, 3, 4, 5}).first->second;
    std::ranges::rotate(all, all.begin() + 1);
  }
};

static void UpdateRewards(Hunt& hunt) {
  for (auto& [score, state] : hunt.rewards) {
    if (state == 0 && hunt.score >= score) state = 1;
  }
}

static std::vector<msg::Ref<msg::ExploreScoreRewardInfo>> Rewarded(const Hunt& hunt) {
  std::vector<msg::Ref<msg::ExploreScoreRewardInfo>> rewards;
  for (const auto& [score, state] : hunt.rewards) {
    rewards.push_back(
        msg::ExploreScoreRewardInfo{score, Rewards(score / 500, 2), static_cast<msg::ExploreScoreRewardState>(state)});
  }
  return rewards;
}

struct Crew {
  int heroes = 0, standing = 0;
  double hp = 0, maxHp = 0;
  int Health() const { return static_cast<int>(hp / maxHp * 100); }
};

static Crew CrewOf(const Referee& fight, int camp) {
  Crew crew;
  for (const auto& unit : fight.Units()) {
    if (unit.hero.camp != camp) continue;
    ++crew.heroes;
    crew.standing += unit.IsAlive();
    crew.hp += std::max<double>(unit.hero.hp, 0);
    crew.maxHp += unit.hero.maxHp;
  }
  return crew;
}

static bool IsMet(int condition, int rounds, const Crew& crew) {
  switch (condition) {
    case 1: return rounds <= 10;
    case 2: return crew.standing == crew.heroes;
    case 3: return crew.Health() >= 50;
    case 4: return crew.heroes <= 3;
    default: return rounds <= 5;
  }
}

static msg::SCExploreFightSettle Scored(const Hunt& hunt, const TableExploreBoss& boss, const Referee& fight) {
  const bool isWon = fight.Winner() == 0;
  const Crew crew = CrewOf(fight, 0), foe = CrewOf(fight, 1);
  msg::SCExploreFightSettle settle{.isWin = isWon,
                                   .roundNum = fight.Round(),
                                   .historySocre = hunt.score,
                                   .currLastHp = static_cast<int>(foe.hp),
                                   .totalHp = static_cast<int>(foe.maxHp),
                                   .hpScore = crew.Health() * 5 * boss.grade,
                                   .selfLastHpPersent = crew.Health(),
                                   .roundNumScore = isWon ? (Referee::maxRounds - fight.Round()) * 15 * boss.grade : 0};
  settle.currSocre = settle.hpScore + settle.roundNumScore;
  for (const int id : hunt.Drawn(boss.bossId).conditionId) {
    const bool isMet = isWon && IsMet(id, fight.Round(), crew);
    settle.conditionId.push_back(id);
    settle.conditionList.push_back(isMet);
    if (isMet) settle.currSocre += ExploreDataBlo::GetExploreExtraConditionById(id)->extraScore;
  }
  for (const auto* row : All(ExploreDataBlo::GetExploreExtraScore(), &TableExploreExtraScore::bossId, boss.bossId)) {
    const int count = row->id % 10 == 1 ? fight.Round() : crew.standing;
    settle.extraScoreId.push_back(row->id);
    settle.extraScoreNum.push_back(count);
    settle.currSocre += row->score * count;
  }
  return settle;
}

static void Fight(GameServer& server, Hunt& hunt, int bossId) {
  const auto* boss = ExploreDataBlo::GetExploreBossById(bossId);
  if (!boss) throw Refusal{"There is no such boss"};
  TimesADay(server, hunt.left).Use();
  const auto ended = [&server, &hunt, boss](const Referee& fight) {
    auto settle = Scored(hunt, *boss, fight);
    settle.rewards = CommonMethod::ParseItemBase(boss->displayBattleReward);
    settle.rewards.push_back(Money(msg::ItemBaseType::EXPLORE_COIN, 20));
    PlayerOf(server).Give(settle.rewards);
    hunt.score = std::max<int>(hunt.score, settle.currSocre);
    UpdateRewards(hunt);
    server.Push(settle);
  };
  StartFight(server, {.foes = Beast(boss->heroId, LevelOfCrew(boss->power) * 3 / 2, boss->BossInfoId),
                      .ended = ended,
                      .own = SideOfMode(server, msg::CommonFormationType::EXPLORE_FIGHT_FORMATION),
                      .roomType = msg::RoomType::ExploreSystemFight});
}

static Ranking Hunters(GameServer& server, const Hunt& hunt) {
  return {server, hunt.score, 8, [](int which) { return 6800 - which * 700; }};
}

static void EndHunt(GameServer& server, const Hunt& hunt) {
  using Reward = TableExploreRankReward;
  const int place = Hunters(server, hunt).Own().place;
  if (hunt.score == 0) return;
  for (const Reward* row : RowsFor(place, tableExploreRankRewardDao, &Reward::rankStart, &Reward::rankEnd))
    SendPrize(server, "The hunt beyond the reef", place, row->reward);
}

static void ServeRewards(GameServer& server, Hunt& hunt) {
  server.WhenOver(hunt, [&] { EndHunt(server, hunt); });
  server.Show([&](const msg::CSExploreRankGet&) {
    const Ranking ranking = Hunters(server, hunt);
    return msg::SCExploreRankGet{ranking.Own().place, ranking.Infos()};
  });
  server.Show([&](const msg::CSExploreScoreRewardList&) { return msg::SCExploreScoreRewardList{Rewarded(hunt)}; });
  server.Answer([&](const msg::CSExploreScoreReward& asked) {
    const auto reward = hunt.rewards.find(asked.score);
    if (reward == hunt.rewards.end() || reward->second != 1) throw Refusal{"There is nothing to claim"};
    reward->second = 2;
    return msg::SCExploreScoreReward{Rewarded(hunt), PlayerOf(server).Give(Rewards(asked.score / 500, 2))};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& hunt = server.Keep(Past(server, Hunt{.score = 1250, .rewards = {{500, 2}, {1000, 1}, {2000, 0}, {4000, 0}}}),
                           ForDays(7, Past(server, 2)));
  server.EachDay([&] { hunt.left = Hunt::fights; });
  ServeRewards(server, hunt);
  server.Show([&](const msg::CSExploreInfo&) {
    msg::SCExploreInfo info{.score = hunt.score, .leftTimes = hunt.left, .totalTimes = Hunt::fights};
    for (const auto* boss : ExploreDataBlo::GetExploreBossList())
      info.conditionInfo.push_back(hunt.Drawn(boss->bossId));
    return info;
  });
  server.Answer([&](const msg::CSRefreshBossCondition& asked) {
    if (!ExploreDataBlo::GetExploreBossById(asked.bossId)) throw Refusal{"There is no such boss"};
    hunt.DrawAnew(asked.bossId);
    return msg::SCRefreshBossCondition{hunt.Drawn(asked.bossId)};
  });
  server.Answer([&](const msg::CSExploreStartFight& asked) {
    Fight(server, hunt, asked.bossId);
    return msg::SCExploreStartFight{};
  });
}};
}
