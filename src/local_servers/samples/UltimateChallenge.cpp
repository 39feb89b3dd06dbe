#include "local_servers/SampleReplies.h"
#include "protocol/challenges.h"

namespace sample::ultimate_challenge {
static SampleReplies entry{[](GameServer& server) {
  server.Answer([&](const msg::CSUltimateRankInfo&) {
    constexpr int players = 12, ownPlace = 7;
    msg::SCUltimateRankInfo ranking{.myRank = ownPlace, .rankId = 1};
    for (int place = 1; place <= players; ++place) {
      const auto player = place == ownPlace ? PlayerOf(server).Display() : Other(place);
      ranking.players.push_back(msg::UltimateRankPlayer{.information = player, .score = 4200 - place * 270});
    }
    ranking.mine = ranking.players[ownPlace - 1];
    return ranking;
  });
}};
}
