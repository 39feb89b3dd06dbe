#pragma once
#include "base/OrderedMap.h"
#include "data/formations/FormationData.h"
#include "data/ships/ShipData.h"

namespace msg {
struct KraPlaceFormationData;
struct KraPlaceShipData;
}

// Five heroes on a main ship and, if the player likes, a second one. What the ships add to the heroes' properties, and
// how strong the fleet is, the server counts.
class Fleet {
 public:
  using Ship = std::shared_ptr<ShipData>;
  struct Bonus {
    OrderedMap<int, double> flat, percent;  // by property
  };

  explicit Fleet(int formationId);
  Fleet Clone() const;  // with a formation of its own, and the same ships

  std::shared_ptr<FormationData> formationData;
  std::array<Ship, 2> ships;  // the main ship comes first
  std::array<Bonus, 2> bonuses;
  int64_t fightPower = 0;

  void Update(const msg::KraPlaceFormationData& told);

  int64_t ShipGuid(int slot) const;  // 0: none
  bool ContainHero(int heroId) const { return heroId != 0 && formationData->GetHeroByHeroId(heroId); }
  bool ContainShip(int64_t guid) const { return guid != 0 && (guid == ShipGuid(0) || guid == ShipGuid(1)); }
  bool CanFleetBattle() const { return formationData->GetBattleHeroCount() >= 3 && ships[0]; }
};
