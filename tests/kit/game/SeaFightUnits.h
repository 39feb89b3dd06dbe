/*
 * Gives the shared UnionFightBattleCtrl unit and route managers of its own and takes them away at
 * the end, so two of these must not live at once. Ship and Fortress describe a unit in protocol
 * messages and have the unit manager make it; the references they return are not for use after
 * this struct is gone.
 */
#pragma once
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "protocol/union_sea_fight.h"

// Ships and fortresses of a sea fight, without its map. The first ship is the player's.
struct SeaFightUnits {
  SeaFightUnits() {
    fight.unitManager = std::make_unique<UnionFightUnitManager>();
    fight.routeManager = std::make_unique<UnionFightRouteManager>();
  }
  ~SeaFightUnits() {
    // The controller outlives this struct, so units left in it would show up in the next test.
    fight.unitManager = nullptr;
    fight.routeManager = nullptr;
  }

  UnionFightPlayer& Ship(int uid, msg::USFCampType camp = msg::USFCampType::USF_CAMP_BLUE, int64_t playerId = 0) {
    const msg::USFClientPlayerInfo player{.displayInfo = msg::PlayerDisplayInformation{.playerId = playerId},
                                          .shipInfo = msg::USFShipInfo{.shipId = 130001, .speed = 3},
                                          .hp = 100};
    auto* ship = fight.unitManager->CreateObj({.id = uid,
                                               .campType = camp,
                                               .unitType = msg::USFUnitType::USF_UNIT_PLAYER,
                                               .stateInfo = msg::USFClientUnitStateInfo{},
                                               .playerInfo = player});
    // The cast throws if the manager made another kind of unit, which ends the test at once.
    auto& made = dynamic_cast<UnionFightPlayer&>(*ship);
    // The first call decides, whatever its camp or playerId, so the order in which ships are made
    // matters.
    if (!fight.SelfPlayer) fight.SelfPlayer = made;
    return made;
  }
  UnionFightFortress& Fortress(int uid, msg::USFCampType camp = msg::USFCampType::USF_CAMP_NEUTRAL, int detail = 0) {
    // The uid serves as the unit's id and as its dictId.
    auto* fortress = fight.unitManager->CreateObj(
        {.id = uid,
         .campType = camp,
         .unitType = msg::USFUnitType::USF_UNIT_FORTRESS,
         .stateInfo = msg::USFClientUnitStateInfo{},
         .fortressInfo = msg::USFClientFortressInfo{.dictId = uid, .fortressDetailId = detail}});
    return dynamic_cast<UnionFightFortress&>(*fortress);
  }

  UnionFightBattleCtrl& fight = UnionFightBattleCtrl::Instance();
};
