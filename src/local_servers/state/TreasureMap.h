#pragma once
#include "local_servers/GameServer.h"
#include "local_servers/state/Things.h"
#include "protocol/sea_treasure.h"

namespace sample {
// The sea of the treasure hunt, with something at each place that the tables name.
msg::SeaAreaInfo TreasureMap();

// The sample player's hunt on it.
class TreasureHunt {
 public:
  explicit TreasureHunt(GameServer& server) : server(server) {}
  auto Saved() { return std::tie(isOut, map, unpaid, since, sunkAt, found); }

  void Step();  // what comes with time: a sunk ship is raised, and the game ends

  void SailOut();
  int Played() const;                 // milliseconds
  msg::BoxInfo Take(int positionId);  // what is there goes; nothing there refuses
  msg::HideTreasureStateUpdate Hurt(int positionId, int percent);
  Things Pay(const Things& loot);  // is told again as the hunt ends
  void HitPlayer(int damage);

  bool isOut = false;
  msg::SeaAreaInfo map;
  Things found;

 private:
  GameServer& server;
  Things unpaid;  // by earlier versions, which paid as the hunt ended
  int64_t since = 0, sunkAt = 0;
};
TreasureHunt& TreasureHuntOf(GameServer& server);
}
