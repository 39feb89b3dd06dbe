#include "base/Find.h"
#include "local_servers/SampleArena.h"
#include "local_servers/SampleReplies.h"
#include "protocol/ranking.h"

namespace sample::ranks {
using enum msg::RankType;

static int64_t ValueOf(int type, const msg::PlayerDisplayInformation& player, int place) {
  if (type == FIGHT_POWER_RANK) return player.fightPower;
  if (type == LEVEL_RANK) return player.level;
  return LadderStandings::PointsAt(place);
}

static msg::RankInfo Entry(int type, const msg::PlayerDisplayInformation& player, int place) {
  return {.pid = player.playerId,
          .sid = 1,
          .rank = place,
          .name = player.nickName,
          .playerHead = player.icon,
          .unionName = player.unionName,
          .values = {ValueOf(type, player, place)},
          .level = player.level,
          .displayServerId = ownServer};
}

static ArenaOrder OrderOf(GameServer& server, int type) {
  if (type == NORMAL_ARENA) return server.Shared<ArenaOrder>();
  constexpr int ladders[] = {INTEGRAL_NOLIMIT_NOW, INTEGRAL_AMEND_NOW, INTEGRAL_3V3_NOW, INTEGRAL_PRACTICE_NOW,
                             INTEGRAL_PINNACLE_NOW};
  const auto ladder = std::ranges::find(ladders, type) - std::begin(ladders) + 1;
  if (ladder > std::ssize(ladders)) return ArenaOrder(ArenaOrder::count);
  return ArenaOrder(
      std::min<int>(server.Shared<LadderStandings>().In(static_cast<int>(ladder)).rank, ArenaOrder::count));
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  server.Reply(msg::SCGetRankTabs{{FIGHT_POWER_RANK, LEVEL_RANK, ACHIEVEMENT_RANK, NORMAL_ARENA, INTEGRAL_NOLIMIT_NOW,
                                   INTEGRAL_NOLIMIT_LAST, INTEGRAL_3V3_NOW}});
  server.Answer([&](const msg::CSGetRankData& asked) {
    const ArenaOrder order = OrderOf(server, asked.rankType);
    std::vector<msg::PlayerDisplayInformation> players;
    for (int place = 1; place <= ArenaOrder::count; ++place) {
      const int who = order.At(place);
      players.push_back(who == ArenaOrder::player ? me.Display() : Other(who));
    }
    constexpr int lastSeasons[] = {INTEGRAL_NOLIMIT_LAST, INTEGRAL_AMEND_LAST, INTEGRAL_3V3_LAST,
                                   INTEGRAL_PRACTICE_LAST, INTEGRAL_PINNACLE_LAST};
    const bool isLastSeason = std::ranges::count(lastSeasons, int{asked.rankType}) > 0;
    if (isLastSeason) std::ranges::rotate(players, players.begin() + 4);  // others were in front
    std::ranges::stable_sort(players, std::greater(),
                             [&](const auto& player) { return ValueOf(asked.rankType, player, 0); });
    msg::SCGetRankData reply{.rankType = asked.rankType};
    for (const auto& player : players)
      reply.list.push_back(Entry(asked.rankType, player, static_cast<int>(reply.list.size()) + 1));
    reply.myRankInfo = Find(reply.list, &msg::RankInfo::pid, int64_t{me.info.playerId});
    reply.eachParams = {isLastSeason ? "4" : "5"};
    return reply;
  });
}};
}
