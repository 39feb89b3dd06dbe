#pragma once
#include <map>

#include "local_servers/state/Ranking.h"
#include "protocol/integral_arena.h"

namespace sample {
// How the player stands on each ladder. What a fight brings is worth two places.
struct LadderStandings {
  static constexpr Span span = ForNow;  // kept with the ladder
  static constexpr int points = 30;

  explicit LadderStandings(GameServer& server);
  msg::IntegralAreaPlayerInfo& In(int type) { return ladders.try_emplace(type, first).first->second; }
  Ranking Best(int type);  // of this season
  Ranking BestOfLastSeason(int type) const;

  GameServer* server;
  msg::IntegralAreaPlayerInfo first{.integral = 970};
  std::map<int, msg::IntegralAreaPlayerInfo> ladders{};
};

struct LadderHistory {
  int season = 5;                   // that is under way
  std::map<int, int> lastPoints{};  // by ladder, when the one before ended
};
}
