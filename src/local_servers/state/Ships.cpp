/*
 * Makes ships out of table rows and finds ships and refits for requests, which are refused when a
 * lookup comes back with nothing.
 */
#include "local_servers/state/Ships.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "local_servers/GameServer.h"
#include "local_servers/state/Player.h"
#include "queries/TableShipBlo.h"

namespace sample {
msg::ShipInfo NewShip(int shipId, int64_t guid) {
  // Without a row for refit 0 the ship is still made, with no food, whereas `RefitOf` refuses when
  // its row is lacking.
  const auto* refit = TableShipBlo::GetTableShipReform(shipId, 0);
  msg::ShipInfo ship{.guid = guid,
                     .shipId = shipId,
                     .shipState = msg::ShipState::IDLE,
                     .food = refit ? int{refit->food} : 0,
                     .pointNum = 3};
  for (const auto* rate : tableShipPropRateDao.GetByOneIndex(shipId))
    ship.propList.push_back(msg::ShipPropValue{.shipPropType = rate->propId, .propValue = rate->extraValue});
  OpenSkillPlaces(ship);
  return ship;
}

void OpenSkillPlaces(msg::ShipInfo& ship) {
  const auto* row = TableShipBlo::GetTableShip(ship.shipId);
  const auto levels = Numbers(row ? row->skillUnlockCondition : "", ";");
  for (int i = 0; i < std::ssize(levels); ++i) {
    // Only lacking places are appended, so another call after a change of level keeps the places
    // there and just renews `openState`. With levels 1, 10 and 20, a ship of level 10 has the
    // first two open.
    if (i == std::ssize(ship.infos)) ship.infos.push_back(msg::ShipSkillInfo{.index = i});
    ship.infos[i]->openState = ship.level >= levels[i];
  }
}

msg::ShipInfo& ShipOf(Player& player, int64_t guid) {
  if (const auto ship = Find(player.ships, &msg::ShipInfo::guid, guid)) return *ship;
  throw Refusal{"There is no such ship."};
}

const TableShipReform& RefitOf(const msg::ShipInfo& ship, int level) {
  if (const auto* row = TableShipBlo::GetTableShipReform(ship.shipId, level)) return *row;
  throw Refusal{"She cannot get any better."};
}
}
