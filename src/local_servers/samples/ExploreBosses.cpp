#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "protocol/explore.h"
#include "protocol/ranking.h"
#include "queries/ExploreDataBlo.h"
#include "tables/ItemStrings.h"

namespace sample::explore_bosses {
struct Hunt {
  static constexpr int fights = 5, drawn = 4;
  int score = 0, left = fights;                                           // the score of the best fight
  std::map<int, std::vector<int>> conditions{};                           // by boss; the first ones are drawn
  std::map<int, int> rewards{{500, 0}, {1000, 0}, {2000, 0}, {4000, 0}};  // by score: how it stands with them

  msg::ExploreConditionInfo Drawn(int boss) const {
    const auto& all = conditions.at(boss);
    return {boss, {all.begin(), all.begin() + drawn}};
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
  if (hunt.left < 1) throw Refusal{"You have hunted enough for today"};
  --hunt.left;
  const auto ended = [&server, &hunt, boss](const Referee& fight) {
    auto settle = Scored(hunt, *boss, fight);
    settle.rewards = PlayerOf(server).Give(CommonMethod::ParseItemBase(boss->displayBattleReward));
    hunt.score = std::max<int>(hunt.score, settle.currSocre);
    UpdateRewards(hunt);
    server.Push(settle);
  };
  StartFight(server, {.foes = Beast(boss->heroId, 14 + boss->grade * 6, boss->BossInfoId),
                      .ended = ended,
                      .own = SideOfMode(server, msg::CommonFormationType::EXPLORE_FIGHT_FORMATION),
                      .roomType = msg::RoomType::ExploreSystemFight});
}

static msg::RankInfo Ranked(const msg::PlayerDisplayInformation& player, int rank, int score) {
  return {.pid = player.playerId,
          .rank = rank,
          .name = player.nickName,
          .playerHead = player.icon,
          .unionName = rank % 4 == 2 ? "" : "Tide Runners",
          .values = {score}};
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& hunt = server.Keep(Past(server, Hunt{.score = 1250, .rewards = {{500, 2}, {1000, 1}, {2000, 0}, {4000, 0}}}),
                           ForHours(7 * 24));
  server.EachDay([&] { hunt.left = Hunt::fights; });
  for (const auto* boss : ExploreDataBlo::GetExploreBossList())
    hunt.conditions.try_emplace(boss->bossId, std::vector{1, 2, 3, 4, 5});
  server.Answer([&](const msg::CSExploreInfo&) {
    msg::SCExploreInfo info{.score = hunt.score, .leftTimes = hunt.left, .totalTimes = Hunt::fights};
    for (const auto& [boss, _] : hunt.conditions) info.conditionInfo.push_back(hunt.Drawn(boss));
    return info;
  });
  server.Answer([&](const msg::CSRefreshBossCondition& asked) {
    const auto conditions = hunt.conditions.find(asked.bossId);
    if (conditions == hunt.conditions.end()) throw Refusal{"There is no such boss"};
    std::ranges::rotate(conditions->second, conditions->second.begin() + 1);
    return msg::SCRefreshBossCondition{hunt.Drawn(asked.bossId)};
  });
  server.Answer([&](const msg::CSExploreStartFight& asked) {
    Fight(server, hunt, asked.bossId);
    return msg::SCExploreStartFight{};
  });
  server.Answer([&](const msg::CSExploreRankGet&) {
    std::vector<std::pair<int, msg::PlayerDisplayInformation>> hunters{{hunt.score, me.Display()}};
    for (int i = 0; i < 8; ++i) hunters.emplace_back(6800 - i * 700, Other(i));
    std::ranges::sort(hunters, std::greater(), [](const auto& hunter) { return hunter.first; });
    msg::SCExploreRankGet ranking;
    for (const auto& [score, hunter] : hunters) {
      const int place = static_cast<int>(std::ssize(ranking.infos)) + 1;
      if (hunter.playerId == me.info.playerId) ranking.myRank = place;
      ranking.infos.push_back(Ranked(hunter, place, score));
    }
    return ranking;
  });
  server.Answer([&](const msg::CSExploreScoreRewardList&) { return msg::SCExploreScoreRewardList{Rewarded(hunt)}; });
  server.Answer([&](const msg::CSExploreScoreReward& asked) {
    const auto reward = hunt.rewards.find(asked.score);
    if (reward == hunt.rewards.end() || reward->second != 1) throw Refusal{"There is nothing to claim"};
    reward->second = 2;
    return msg::SCExploreScoreReward{Rewarded(hunt), me.Give(Rewards(asked.score / 500, 2))};
  });
}};
}
