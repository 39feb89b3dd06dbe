#include "data/common/ItemStrings.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "protocol/explore.h"
#include "protocol/ranking.h"
#include "queries/ExploreDataBlo.h"

namespace sample::explore_bosses {
struct Hunt {
  static constexpr int fights = 5;
  int score = 1250, left = fights;
  std::map<int, std::vector<int>> conditions{};                           // by boss
  std::map<int, int> rewards{{500, 2}, {1000, 1}, {2000, 0}, {4000, 0}};  // by score: how it stands with them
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

static void Fight(GameServer& server, Hunt& hunt, int bossId) {
  const auto* boss = ExploreDataBlo::GetExploreBossById(bossId);
  if (!boss) throw Refusal{"There is no such boss"};
  if (hunt.left < 1) throw Refusal{"You have hunted enough for today"};
  --hunt.left;
  const auto ended = [&server, &hunt, boss](const Referee& fight) {
    const bool isWon = fight.Winner() == 0;
    msg::SCExploreFightSettle settle{
        .isWin = isWon, .roundNum = fight.Round(), .historySocre = hunt.score, .totalHp = 10000};
    for (const int condition : hunt.conditions[boss->bossId]) {
      settle.conditionId.push_back(condition);
      settle.conditionList.push_back(isWon && condition % 2 == 1);
    }
    settle.currLastHp = isWon ? 0 : 4200;
    settle.currSocre = (isWon ? 600 : 150) * boss->grade;
    settle.hpScore = isWon ? 200 : 0;
    settle.selfLastHpPersent = isWon ? 60 : 0;
    settle.rewards = PlayerOf(server).Give(CommonMethod::ParseItemBase(boss->displayBattleReward));
    hunt.score += settle.currSocre;
    UpdateRewards(hunt);
    server.Push(settle);
  };
  StartFight(server, {.foes = Monsters(1, 15 + boss->grade * 6),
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
  auto& hunt = server.Keep(Hunt());
  for (const auto* boss : ExploreDataBlo::GetExploreBossList()) hunt.conditions[boss->bossId] = {1, 2, 3, 4, 5};
  server.Answer([&](const msg::CSExploreInfo&) {
    msg::SCExploreInfo info{.score = hunt.score, .leftTimes = hunt.left, .totalTimes = Hunt::fights};
    for (const auto& [boss, conditions] : hunt.conditions)
      info.conditionInfo.push_back(msg::ExploreConditionInfo{boss, conditions});
    return info;
  });
  server.Answer([&](const msg::CSRefreshBossCondition& asked) {
    auto& conditions = hunt.conditions[asked.bossId];
    if (conditions.empty()) throw Refusal{"There is no such boss"};
    std::ranges::rotate(conditions, conditions.begin() + 1);
    return msg::SCRefreshBossCondition{
        msg::ExploreConditionInfo{asked.bossId, {conditions[0], conditions[1], conditions[2]}}};
  });
  server.Answer([&](const msg::CSExploreStartFight& asked) {
    Fight(server, hunt, asked.bossId);
    return msg::SCExploreStartFight{};
  });
  server.Answer([&](const msg::CSExploreRankGet&) {
    msg::SCExploreRankGet ranking{.myRank = 9};
    for (int i = 0; i < 8; ++i) ranking.infos.push_back(Ranked(Other(i), i + 1, 9000 - i * 800));
    ranking.infos.push_back(Ranked(me.Display(), ranking.myRank, hunt.score));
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
