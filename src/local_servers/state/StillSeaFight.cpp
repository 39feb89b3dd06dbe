/*
 * Builds one frozen moment of a union sea fight from the map's tables and hands it to the battle
 * controller, as if it had come from a server. A single USFClientInfo is filled step by step with
 * fortresses, ships and camps. Then the controller gets its fields and its managers, and
 * PlaceUnits comes last. Ships go by a number, from which their camp, id, captain and course
 * follow.
 */
#include "local_servers/state/StillSeaFight.h"

#include "base/Find.h"
#include "data/player/PlayerData.h"
#include "features/union_fight/managers/PlaceCopy.h"
#include "features/union_fight/managers/UnionFightManager.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/Things.h"
#include "protocol/union_sea_fight.h"
#include "queries/TableUnionFightBlo.h"

using enum msg::USFCampType;
using enum msg::USFUnitStateType;

static msg::USFClientUnitInfo ShipThat(int number, msg::USFClientUnitStateInfo state) {
  // Even numbers are blue and odd ones red. Number 0 is the player, who is thus blue, the same as
  // selfCampType.
  const bool isBlue = number % 2 == 0;
  auto who = sample::Other(number);
  if (number == 0) who.playerId = Me().playerId, who.nickName = Me().playerName;
  const msg::USFShipInfo ship{isBlue ? 130001 : 130002, 3, 2.4f};
  // Ids start at 1, as number 0 gets id 1. The third value of the player info falls by 6 a ship
  // and stops at 15: ship 14 has 16, ship 15 would have 10 and gets 15.
  return {.id = number + 1,
          .campType = isBlue ? USF_CAMP_BLUE : USF_CAMP_RED,
          .unitType = msg::USFUnitType::USF_UNIT_PLAYER,
          .stateInfo = state,
          .playerInfo = msg::USFClientPlayerInfo{who, ship, std::max(100 - number * 6, 15), number}};
}

static msg::USFClientUnitStateInfo Garrison(int fortress) {
  return {.stateType = USF_UNIT_STATE_GARRISON, .garrisonInfo = msg::USFClientUnitStateGarrisonInfo{fortress}};
}

static msg::USFClientUnitStateInfo Moving(const TableUSFRoute& route, float progress) {
  return {.stateType = USF_UNIT_STATE_MOVING,
          .movingInfo = msg::USFClientUnitStateMovingInfo{route.endFortressId, route.id, progress}};
}

static void PlaceFortresses(msg::USFClientInfo& info) {
  int camp = USF_CAMP_NEUTRAL;
  for (const auto* row : TableUnionFightBlo::GetUnionFightFortressByMap(info.mapId)) {
    // The counter moves on just for rows without a camp of their own, so these go evenly round the
    // values 0 to 2, whatever stands between them.
    const auto owner = static_cast<msg::USFCampType>(row->campType != 0 ? row->campType : camp++ % 3);
    const msg::USFClientFortressInfo fortress{.dictId = row->id, .fortressDetailId = row->type + 1, .level = 1};
    info.unitInfos.push_back(msg::USFClientUnitInfo{.id = row->id,
                                                    .campType = owner,
                                                    .unitType = msg::USFUnitType::USF_UNIT_FORTRESS,
                                                    .stateInfo = msg::USFClientUnitStateInfo{},
                                                    .fortressInfo = fortress});
  }
}

static void PlaceShips(msg::USFClientInfo& info) {
  // Number 0 is kept for the player, who goes into myInfo below and not into unitInfos.
  int ship = 1;
  const auto routes = TableUnionFightBlo::GetUnionFightRouteByMap(info.mapId);
  for (const auto* route : routes) {
    // The progress runs from 0 to 0.8 and begins again: ship 8 is at 0.8, ship 9 at 0, ship 10 at
    // 0.1. So no ship has reached the end of its route.
    info.unitInfos.push_back(ShipThat(ship, Moving(*route, 0.1f * (ship % 9))));
    ++ship;
  }
  // The map needs at least one route, because the player's harbour and target are the two ends of
  // the first one.
  const auto& first = sample::Needed(First(routes));
  const int home = first.startFortressId, next = first.endFortressId;
  // Two numbers in a row are one ship of each camp. With 12 routes, ships 13 and 14 lie here
  // beside the player.
  for (const int number : {ship, ship + 1}) info.unitInfos.push_back(ShipThat(number, Garrison(home)));
  info.myInfo = msg::USFClientMyInfo{ShipThat(0, Garrison(home)),
                                     msg::USFClientMyPrivateInfo{.formationIndex = 1,
                                                                 .finalTargetFortressUid = next,
                                                                 .formations = {msg::USFClientPlayerFormation{130001}},
                                                                 .pathFortressUids = {home, next},
                                                                 .diveNumber = 2}};
}

static void NameCamps(msg::USFClientInfo& info) {
  for (const auto side : {USF_CAMP_BLUE, USF_CAMP_RED}) {
    info.campInfos.push_back(msg::USFClientCampInfo{
        .unionName = side == USF_CAMP_BLUE ? "Saffron Sails" : "Iron Gulls",
        .changeInfo = msg::USFClientCampInfoChange{side, side == USF_CAMP_BLUE ? 9 : 7, 12},
        .promotionInfos = {msg::USFClientCampPromotionInfo{1, 2, 2}, msg::USFClientCampPromotionInfo{2, 0, 1},
                           msg::USFClientCampPromotionInfo{3, 1, 1}}});
  }
}

void sample::StillSeaFight() {
  auto& fight = UnionFightBattleCtrl::Instance();
  // A second call must not replace the managers and the units of a fight that is already shown.
  if (fight.IsEnterUnionFight) return;
  msg::USFClientInfo info{.mapId = Needed(First(TableUnionFightBlo::GetAllUnionFightMap())).id,
                          .selfCampType = USF_CAMP_BLUE};
  PlaceFortresses(info);
  PlaceShips(info);
  NameCamps(info);
  // An existing manager is kept. Then root stays null, and there is nothing to rename.
  Node* root = UnionFightManager::Instance() ? nullptr : PlaceCopy(UnionFightManager::Path, Find("/GameMain"));
  if (root) root->SetName(UnionFightManager::NodeName);
  fight.IsEnterUnionFight = true;
  fight.MapId = info.mapId;
  fight.SelfCamp = info.selfCampType;
  fight.campList = info.campInfos;
  // The clock counts milliseconds, so the fight has 3 minutes and 42 seconds to go.
  fight.EndTime = Now() + 222'000;
  fight.unitManager = std::make_unique<UnionFightUnitManager>();
  fight.routeManager = std::make_unique<UnionFightRouteManager>();
  fight.PlaceUnits(info);
}
