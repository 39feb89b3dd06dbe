/*
 * Finds fleets by formation type and gathers ships and power over all of them. A type and its
 * fleet stand at the same index in two arrays, which is how each leads to the other.
 */
#include "features/idle_sailing/fleets/FleetManagement.h"

Fleet* FleetManagement::GetFleet(int type) {
  const auto found = std::ranges::find(types, type);
  return found == types.end() ? nullptr : &fleets[static_cast<size_t>(found - types.begin())];
}

std::optional<int> FleetManagement::TypeOf(const std::function<bool(const Fleet&)>& test) const {
  const auto found = std::ranges::find_if(fleets, test);
  if (found == fleets.end()) return std::nullopt;
  return types[static_cast<size_t>(found - fleets.begin())];
}

std::vector<Fleet::Ship> FleetManagement::GetAllBattleShip() const {
  std::vector<Fleet::Ship> all;
  for (const auto& fleet : fleets) {
    std::ranges::copy_if(fleet.ships, std::back_inserter(all), [](const auto& ship) { return ship != nullptr; });
  }
  return all;
}

int64_t FleetManagement::GetTotalPower() const {
  int64_t total = 0;
  for (const auto& fleet : fleets) total += fleet.fightPower;
  return total;
}

FleetManagement FleetManagement::Clone() const {
  FleetManagement copy = *this;
  // Copying the array leaves the formation pointers shared, so each fleet is cloned in turn to let
  // the copies be edited apart.
  for (auto& fleet : copy.fleets) fleet = fleet.Clone();
  return copy;
}
