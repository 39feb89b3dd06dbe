#include "local_servers/SampleReplies.h"
#include "local_servers/state/Arena.h"
#include "local_servers/state/Honours.h"
#include "local_servers/state/Ladders.h"

namespace sample::ranks {
using enum msg::RankType;
constexpr int others = ArenaOrder::count - 1;

// Each has a ranking of this season, and next to it one of the last.
constexpr int ladders[] = {INTEGRAL_NOLIMIT_NOW, INTEGRAL_AMEND_NOW, INTEGRAL_3V3_NOW, INTEGRAL_PRACTICE_NOW,
                           INTEGRAL_PINNACLE_NOW};

static Ranking OfArena(GameServer& server) {
  const auto& order = server.Shared<ArenaOrder>();
  const auto prestige = [](int place) { return 1525 - 15 * place; };
  return {server, prestige(order.OwnPlace()), ArenaOrder::count,
          [&](int which) { return prestige(order.PlaceOf(which)); }};
}

static Ranking RankingOf(GameServer& server, int type) {
  const auto& me = PlayerOf(server).info;
  for (int i = 0; i < std::ssize(ladders); ++i) {
    auto& standings = server.Shared<LadderStandings>();
    if (type == ladders[i]) return standings.Best(i + 1);
    if (type == ladders[i] + 1) return standings.BestOfLastSeason(i + 1);
  }
  switch (type) {
    case LEVEL_RANK: return {server, me.level, others, [](int which) { return Other(which).level; }};
    case NORMAL_ARENA: return OfArena(server);
    case ACHIEVEMENT_RANK:
      return {server, server.Shared<Honours>().achieved(), others, [](int which) { return 10 - which / 4; }};
    default: return {server, me.fightPower, others, [](int which) { return Other(which).fightPower; }};
  }
}

static SampleReplies entry{[](GameServer& server) {
  server.Reply(msg::SCGetRankTabs{{FIGHT_POWER_RANK, LEVEL_RANK, ACHIEVEMENT_RANK, NORMAL_ARENA, INTEGRAL_NOLIMIT_NOW,
                                   INTEGRAL_NOLIMIT_LAST, INTEGRAL_3V3_NOW}});
  server.Show([&](const msg::CSGetRankData& asked) {
    const Ranking ranking = RankingOf(server, asked.rankType);
    const bool isLastSeason = std::ranges::count(ladders, asked.rankType - 1) > 0;
    return msg::SCGetRankData{.rankType = asked.rankType,
                              .list = ranking.Infos(),
                              .myRankInfo = ranking.Own().Info(),
                              .eachParams = {fmt::to_string(server.Shared<LadderHistory>().season - isLastSeason)}};
  });
}};
}
