#pragma once
#include "features/idle_sailing/fleets/Fleet.h"
#include "protocol/Enumerations.h"

// The three fleets of idle sailing, by the types of their formations.
class FleetManagement {
 public:
  static constexpr std::array types{msg::CommonFormationType::KRA_PLACE_FORMATION_1,
                                    msg::CommonFormationType::KRA_PLACE_FORMATION_2,
                                    msg::CommonFormationType::KRA_PLACE_FORMATION_3};
  static bool Has(int type) { return std::ranges::count(types, type) > 0; }

  Fleet* GetFleet(int type);  // none for another type
  const Fleet* GetFleet(int type) const { return const_cast<FleetManagement*>(this)->GetFleet(type); }
  std::optional<int> TypeOf(const std::function<bool(const Fleet&)>& test) const;  // of the first fleet that passes

  std::vector<Fleet::Ship> GetAllBattleShip() const;  // fleet after fleet, the main ships first
  int64_t GetTotalPower() const;
  FleetManagement Clone() const;

 private:
  std::array<Fleet, types.size()> fleets{Fleet(0), Fleet(1), Fleet(2)};
};
