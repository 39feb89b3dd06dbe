#include "local_servers/state/Ladders.h"

#include "local_servers/GameServer.h"

namespace sample {
LadderStandings::LadderStandings(GameServer& server) : server(&server) {
  if (!PlayerOf(server).isNewcomer) first = {.integral = 1180, .weekFightCount = 4, .seasonFightCount = 9};
}

static Ranking Among(GameServer& server, int points, int firstOther) {
  constexpr int others = 39, best = 1510, between = LadderStandings::points / 2;
  return {server, points, others, [=](int which) { return best - between * ((which + others - firstOther) % others); }};
}

Ranking LadderStandings::Best(int type) { return Among(*server, In(type).integral, 0); }

Ranking LadderStandings::BestOfLastSeason(int type) const {
  const auto& points = server->Shared<LadderHistory>().lastPoints;
  const auto own = points.find(type);
  return Among(*server, own == points.end() ? 0 : own->second, 4);
}
}
