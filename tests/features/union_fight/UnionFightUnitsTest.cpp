/*
 * These tests check what the client remembers of a fight at sea: buffs, unit states, fortress
 * owners and routes. Most of them give table rows, build units through a small fight helper, apply
 * hand-made server messages and read the resulting lists. Unknown ids and incomplete messages are
 * mixed in, and they must leave the existing data as it was. The last test stands apart and checks
 * a latch that holds a value back until it can be applied.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerData.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/UFSetAndUpdate.h"
#include "features/union_fight/UnionFightCommonMethod.h"
#include "framework/events/EventManager.h"
#include "kit/game/Paged.h"
#include "kit/game/SeaFightUnits.h"
#include "kit/GivenRows.h"
#include "tables/TableUSFBuff.h"
#include "tables/TableUSFFortress.h"
#include "tables/TableUSFFortressDetail.h"
#include "tables/TableUSFRoute.h"

namespace {
using enum msg::USFCampType;
using enum msg::USFUnitStateType;
using testing::ElementsAre;

struct UnionFightUnits : Paged {
  static std::vector<int> Guids(const std::vector<UFBuffLocal>& buffs) {
    std::vector<int> guids;
    for (const auto& buff : buffs) guids.push_back(buff.buffInfo->guid);
    return guids;
  }
  // A state message carries its type and a matching part with the details. Both helpers fill in
  // the two together; a message with the type alone is tried further down.
  static UFUnitStateInfo Garrison(int fortress) {
    return msg::USFClientUnitStateInfo{.stateType = USF_UNIT_STATE_GARRISON,
                                       .garrisonInfo = msg::USFClientUnitStateGarrisonInfo{fortress}};
  }
  static UFUnitStateInfo Moving(int fortress, int route = 0) {
    return msg::USFClientUnitStateInfo{.stateType = USF_UNIT_STATE_MOVING,
                                       .movingInfo = msg::USFClientUnitStateMovingInfo{fortress, route}};
  }
};

TEST_F(UnionFightUnits, OfEachGroupOfBuffsTheMostUrgentCounts) {
  GivenRows(tableUSFBuffDao, {{.buffId = 1, .groupId = 7, .priority = 5},
                              {.buffId = 2, .groupId = 7, .priority = 2},
                              {.buffId = 3, .groupId = 8, .priority = 2}});
  UFBuffCollection buffs;
  const auto add = [&](int guid, int buffId) {
    buffs.AddOrUpdate(msg::USFClientBuffInfo{.guid = guid, .buffId = buffId});
  };
  // Guids 12 and 13 share buff 2, and buff 99 has no row.
  add(11, 1), add(12, 2), add(13, 2), add(14, 3), add(15, 99);
  // The lower priority number wins, so in group 7 the 2 beats the 5, and of the equal ones the
  // earlier, 12, counts. Guid 15 has no row and therefore no group, so it is left out here
  // although it stays in the full list.
  EXPECT_THAT(Guids(buffs.MergedBuffList()), ElementsAre(12, 14));
  // An update moves the buff to the end of the list. Now 13 comes before 12 and takes over group
  // 7.
  add(12, 2);
  EXPECT_THAT(Guids(buffs.AllBuffList()), ElementsAre(11, 13, 14, 15, 12));
  EXPECT_THAT(Guids(buffs.MergedBuffList()), ElementsAre(14, 13));
  // With both buffs of priority 2 gone, 11 with its 5 is what group 7 has left. Removing the
  // unknown 77 changes nothing.
  buffs.Remove(13), buffs.Remove(12), buffs.Remove(77);
  EXPECT_THAT(Guids(buffs.MergedBuffList()), ElementsAre(14, 11));
}

TEST_F(UnionFightUnits, BuffsThatAreOverAtOnceAreNotKept) {
  SeaFightUnits units;
  auto& ship = units.Ship(1);
  // A total time of 100 is still too short and 101 is enough. Zero does not count as short and is
  // kept, while a negative time is not.
  for (const auto& [time, isKept] : {std::pair{50, false}, {100, false}, {-1, false}, {101, true}, {0, true}}) {
    ship.AddOrUpdateBuff(msg::USFClientBuffInfo{.guid = 5, .totalTime = time});
    EXPECT_EQ(ship.buffs.Get(5) != nullptr, isKept) << time;
    // The guid is freed for the next round, which would otherwise find the buff of this one.
    ship.RemoveBuff(5);
  }
  // When one message both adds and removes the same guid, the removal prevails.
  units.fight.unitManager->ChangeBuff(
      {.unitId = 1, .removeBuffGuids = {6}, .buffInfos = {msg::USFClientBuffInfo{.guid = 6}}});
  EXPECT_FALSE(ship.buffs.Get(6));
}

TEST_F(UnionFightUnits, EachLegOfARouteHasAnEqualShare) {
  GivenRows(tableUSFFortressDao, {{.id = 1}, {.id = 2, .posX = 8}});
  GivenRows(tableUSFRouteDao, {{.id = 1, .startFortressId = 1, .endFortressId = 2, .waypoints = "0,0,0;10,0,0;10,0,30"},
                               {.id = 2, .startFortressId = 1, .endFortressId = 2},
                               {.id = 3, .startFortressId = 1, .endFortressId = 9}});
  auto& routes = UFRouteDataCache::Instance();
  const auto route = routes.GetRouteData(1);
  // The legs are 10 and 30 long, yet each takes half of the progress: 0.5 is the corner, already
  // facing along the second leg, and 0.75 is half of that leg, z 15. Progress outside 0 to 1 is
  // held to the nearer end, and one that is not a number counts as the start.
  const std::tuple<float, Vec3, Vec3> places[] = {{-1, {}, Vec3::right},
                                                  {0.5f, {10, 0, 0}, Vec3::forward},
                                                  {0.75f, {10, 0, 15}, Vec3::forward},
                                                  {2, {10, 0, 30}, Vec3::forward},
                                                  {NAN, {}, Vec3::right}};
  for (const auto& [progress, place, way] : places) {
    EXPECT_EQ(route->GetRoutePosition(progress), place) << progress;
    EXPECT_EQ(route->GetRouteDirection(progress), way) << progress;
  }
  // Without waypoints the route is the straight line between its fortresses, so half of 8 is 4.
  EXPECT_EQ(routes.GetRouteData(2)->GetRoutePosition(0.5f), (Vec3{4, 0, 0}));
  // Fortress 9 has no row, so there is no route data, and callers must expect null.
  EXPECT_FALSE(routes.GetRouteData(3));
  // Asking again gives the same object, not a second one built from the row.
  EXPECT_EQ(routes.GetRouteData(1), route);
}

TEST_F(UnionFightUnits, OnlyRoutesForAllMakeNeighbours) {
  SeaFightUnits units;
  GivenRows(tableUSFFortressDetailDao, {{.id = 1, .type = 0}, {.id = 2, .type = 1}});
  GivenRows(tableUSFFortressDao, {{.id = 1}, {.id = 2}, {.id = 3}});
  GivenRows(tableUSFRouteDao, {{.id = 1, .startFortressId = 1, .endFortressId = 2},
                               {.id = 2, .startFortressId = 2, .endFortressId = 3, .routeType = 5}});
  units.Fortress(1, USF_CAMP_BLUE, 2), units.Fortress(2), units.Fortress(3);
  // The rows alone do not join fortresses in the fight; the routes have to be created in its
  // manager as well.
  for (const int route : {1, 2}) units.fight.routeManager->CreateObj({route});
  using UnionFightCommonMethod::IsNeighbourFortress;
  // The same route answers for both directions while the last argument is false. With true the
  // order matters: from 1 to 2 holds and from 2 to 1 does not, fortress 1 being the one whose
  // detail row has type 1.
  EXPECT_TRUE(IsNeighbourFortress(1, 2, false, true) && IsNeighbourFortress(2, 1, false, false));
  EXPECT_FALSE(IsNeighbourFortress(2, 1, false, true));
  // Fortresses 2 and 3 are joined only by a route of type 5, which does not count, and 1 and 3
  // have no route of their own. Being linked through another fortress is not enough.
  EXPECT_FALSE(IsNeighbourFortress(2, 3, false, false) || IsNeighbourFortress(1, 3, false, false));
  EXPECT_FALSE(IsNeighbourFortress(1, 77, false, false));
}

TEST_F(UnionFightUnits, AFortressKnowsWhoLiesInIt) {
  SeaFightUnits units;
  auto &ship = units.Ship(1), &other = units.Ship(2);
  units.Fortress(11);
  auto& all = *units.fight.unitManager;
  ship.ChangeState(Garrison(11));
  other.ChangeState(Garrison(11));
  EXPECT_THAT(all.GetFortressPlayers(11), ElementsAre(&ship, &other));
  // A change of state also keeps the fortress list right: moving off takes the ship out of 11, and
  // the garrison is remembered as its previous important state.
  ship.ChangeState(Moving(12));
  EXPECT_THAT(all.GetFortressPlayers(11), ElementsAre(&other));
  EXPECT_EQ(ship.PrevImportantState, USF_UNIT_STATE_GARRISON);
  // A state type that the client does not know is ignored, and the ship goes on moving.
  ship.ChangeState(msg::USFClientUnitStateInfo{.stateType = static_cast<msg::USFUnitStateType>(77)});
  EXPECT_EQ(ship.State(), USF_UNIT_STATE_MOVING);
  // The garrison message lacks its fortress, so the ship keeps its old state and its place in 11.
  other.ChangeState(msg::USFClientUnitStateInfo{.stateType = USF_UNIT_STATE_GARRISON});  // without its part
  EXPECT_THAT(all.GetFortressPlayers(11), ElementsAre(&other));
}

TEST_F(UnionFightUnits, AShipThatComesAgainTakesTheOldOnesPlace) {
  SeaFightUnits units;
  units.Ship(1);
  auto& again = units.Ship(1);
  // The second unit with id 1 replaces the first in the list as well as in the lookup, so the two
  // never disagree about which one is meant.
  EXPECT_THAT(units.fight.unitManager->GetPlayerList(), ElementsAre(&again));
  EXPECT_EQ(units.fight.unitManager->GetItem(1), &again);
}

TEST_F(UnionFightUnits, AHomeNeverChangesHands) {
  SeaFightUnits units;
  GivenRows(tableUSFFortressDetailDao, {{.id = 1, .type = 0}, {.id = 2, .type = 1}});
  // The rock uses the detail row of type 0 and the home that of type 1, and the type is what
  // protects a fortress from changing camp.
  auto &rock = units.Fortress(11, USF_CAMP_NEUTRAL, 1), &home = units.Fortress(12, USF_CAMP_BLUE, 2);
  int told = 0;
  EventManager::AddEventListener(CommonEvent::UF_FortressPropChange, Callback<void()>([&] { ++told; }));
  msg::SCUSFUnitProChange change;
  // One message names the rock, the home and a uid without a unit. The change must reach the rock
  // in spite of the other two, and listeners are told once, for the one fortress that changed.
  for (const int uid : {11, 12, 99}) {
    change.intProChanges.push_back(
        msg::USFClientUnitIntProChange{uid, msg::USFUnitProType::USF_UNIT_PRO_CAMP_TYPE, USF_CAMP_RED});
  }
  units.fight.unitManager->ChangeProperty(change);
  EXPECT_EQ(rock.camp, USF_CAMP_RED);
  EXPECT_EQ(home.camp, USF_CAMP_BLUE);
  EXPECT_EQ(told, 1);
}

TEST_F(UnionFightUnits, ThePathForgetsOnlyWhatLiesOnIt) {
  SeaFightUnits units;
  int told = 0;
  EventManager::AddEventListener(CommonEvent::UF_BigMap_route, Callback<void()>([&] { ++told; }));
  auto& routes = *units.fight.routeManager;
  routes.pathFortresslist = {3, 4};
  // Despite its name this call takes a fortress out of the path. Since 9 is not on it, the list
  // stays and nobody is told; taking out 3 raises the single event.
  routes.SetPathFortressList(9);
  routes.SetPathFortressList(3);
  EXPECT_THAT(routes.pathFortresslist, ElementsAre(4));
  EXPECT_EQ(told, 1);
}

TEST(UFSetAndUpdateTest, EachChangeIsAppliedOnceItIsPossible) {
  bool isReady = false;
  std::vector<int> applied;
  UFSetAndUpdate<int> latch(1, [&] { return isReady; }, [&](int value) { applied.push_back(value); });
  // While it is not ready the latch keeps only the latest value, so 2 is lost and 3 waits.
  latch.SetAndUpdate(2, false);
  latch.SetAndUpdate(3, false);
  isReady = true;
  // The first update applies 3, and the second finds nothing left to do.
  latch.Update(), latch.Update();
  // The same value again is not applied unless it is forced with true, which gives the second 3 in
  // the list.
  latch.SetAndUpdate(3, false);
  latch.SetAndUpdate(3, true);
  EXPECT_THAT(applied, ElementsAre(3, 3));
  // Without its two callbacks the latch could neither ask nor apply, so building it fails at once.
  EXPECT_THROW(UFSetAndUpdate<int>(nullptr, nullptr), MissingArgument);
}
}
