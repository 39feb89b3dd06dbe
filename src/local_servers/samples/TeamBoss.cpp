#include "local_servers/SampleReplies.h"
#include "protocol/boss.h"
#include "protocol/ranking.h"

namespace sample::team_boss {
static msg::RankInfo Ranked(const msg::PlayerDisplayInformation& player, int rank) {
  return {.pid = player.playerId,
          .sid = player.serverId,
          .rank = rank,
          .name = player.nickName,
          .playerHead = player.icon,
          .unionName = rank % 3 ? "Salt and Thunder" : "",
          .values = {2'400'000 / (rank + 2)},
          .displayServerId = 1};
}

static SampleReplies entry{[](GameServer& server) {
  server.Answer([&](const msg::CSGetTeamBossRankInfo&) {
    msg::SCGetTeamBossRankInfo ranking;
    for (int i = 0; i < 11; ++i) ranking.infos.push_back(Ranked(Other(i), i + 1));
    ranking.my = ranking.infos.emplace_back(Ranked(PlayerOf(server).Display(), 12));
    return ranking;
  });
}};
}
