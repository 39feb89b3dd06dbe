#pragma once
#include "local_servers/SampleUnion.h"
#include "protocol/union_sea_fight.h"

namespace sample {
// Who of the player's union sails in its fights; the other members wait.
struct SeaFightLineUp {
  static constexpr int places = 4;
  std::vector<int64_t> ids;

  void Fill(const Union& own);  // in place of those who have left
  bool Has(int64_t playerId) const { return std::ranges::count(ids, playerId) > 0; }
};
SeaFightLineUp& LineUpOf(GameServer& server);

msg::SCUSFBattleRoundInfo FightRounds();  // of the player's union, and who sails in them
}
