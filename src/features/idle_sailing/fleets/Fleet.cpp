/*
 * Turns the server's account of a fleet into heroes, ships, bonuses and power. `Update` replaces
 * these as a whole, while `Clone` separates the formation from the original's.
 */
#include "features/idle_sailing/fleets/Fleet.h"

#include "data/player/PlayerRoleData.h"
#include "protocol/kra.h"

Fleet::Fleet(int formationId)
    : formationData(std::make_shared<FormationData>(formationId, FormationData::DEFAULT_ARRAY_ID)) {}

Fleet Fleet::Clone() const {
  Fleet copy = *this;
  // The copy above shares the formation through its pointer; this gives it one of its own.
  copy.formationData = formationData->Clone();
  return copy;
}

static void Fill(OrderedMap<int, double>& bonus, const std::vector<msg::Ref<msg::PropValue>>& told) {
  for (const auto& property : told) bonus.Set(property->propId, property->propValue);
}

void Fleet::Update(const msg::KraPlaceFormationData& told) {
  const auto& data = told.formationData;
  if (data->playerFormation) {
    const auto& line = *data->playerFormation;
    // A new object is built, so holders of the old formation keep it unchanged. Without a told
    // formation the old one stays.
    formationData = std::make_shared<FormationData>(formationData->formationId, line.formationId);
    formationData->InitBattleHero(line);
  }
  fightPower = told.fightPower;
  ships = {Role().GetShipDataByGuid(data->shipGuid), Role().GetShipDataByGuid(data->shipGuid1)};
  bonuses = {};
  for (const auto& ship : told.shipDatas) {
    const int slot = ship->shipGuid == data->shipGuid ? 0 : 1;
    // A ship that is neither the main nor the second one adds no bonus.
    if (slot == 1 && ship->shipGuid != data->shipGuid1) continue;
    Fill(bonuses[static_cast<size_t>(slot)].flat, ship->propValues);
    Fill(bonuses[static_cast<size_t>(slot)].percent, ship->propPercentValues);
  }
}

int64_t Fleet::ShipGuid(int slot) const {
  const auto& ship = ships[static_cast<size_t>(slot)];
  return ship ? ship->guid : 0;
}
