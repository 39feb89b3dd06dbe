#pragma once
#include "protocol/ship.h"

class GameServer;
struct TableShipReform;

namespace sample {
class Player;

// A ship as she leaves the yard. Her places for skills open with her level.
msg::ShipInfo NewShip(int shipId, int64_t guid);
void OpenSkillPlaces(msg::ShipInfo& ship);
msg::ShipInfo& ShipOf(Player& player, int64_t guid);                   // or the request is refused
const TableShipReform& RefitOf(const msg::ShipInfo& ship, int level);  // likewise
}
