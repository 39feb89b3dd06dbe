#pragma once
#include "local_servers/state/Union.h"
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

// What the player's union has fought at sea, the latest first.
struct PastWars {
  struct War {
    int64_t time = 0;
    std::string foe{};
    bool isWon = false, isBlue = true;
    std::string tape{};  // none: it is fought again for whoever wants to see it
  };
  explicit PastWars(GameServer& server);
  auto Saved() { return std::tie(all, points); }

  std::vector<War> all;
  int points;
  int WonOfHundred() const;
  void Enter(War war, int won);
};

msg::SCUSFBattleRoundInfo FightRounds();  // of the player's union, and who sails in them
}
